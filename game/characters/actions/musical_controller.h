#pragma once
#include "game/objects/object_companion.h"

/// Where people hold something that makes music while they play it; the figure has a point for each.
NAMED_ENUM(Type_Musical_Instrument_In_Hand, None = -1, Guitar, Trumpet, Violin, Violin_Stick, Triangle, Triangle_Stick)

/// An instrument, or half of one: violin and bow play together.
class Musical_Controller : public Object_Companion
{
public:
    int m_Musical_ID = -1; ///< its part in an orchestra; halves that belong together share it
    Type_Musical_Instrument_In_Hand m_Type_Musical_Instrument_In_Hand = Type_Musical_Instrument_In_Hand::None;

    CONTENT_FIELDS(Object_Companion, m_Musical_ID, m_Type_Musical_Instrument_In_Hand)
};
