#pragma once
#include "game/services/phone_objects.h"
#include "game/stand_ins/pretended_ads.h"

/// The phone's preferences and its library of native ads: an object of that type understands the operations of its table.
class Local_Phone_Objects : public Phone_Objects
{
public:
    Local_Phone_Objects(Switchboard& board, Pretended_Ads& ads) : m_Board(board), m_Ads(ads) {}
    std::shared_ptr<Phone_Object> Create(const std::string& type) override;
    std::shared_ptr<Phone_Object> Get_Static(const std::string& type, const std::string& field) override;
    std::shared_ptr<Phone_Object> Get_Activity() override;

private:
    Switchboard& m_Board;
    Pretended_Ads& m_Ads;
};
