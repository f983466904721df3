#pragma once
#include "game/characters/actions/orchestra_controller.h"
#include "game/props/shared/music/performers.h"

/// A piano, a drum kit: whoever stands there plays it, and is heard in the orchestra for as long as they do nothing else.
class Autoplay_Anim_Object_Musical : public Autoplay_Anim_Object
{
public:
    int m_Musical_ID = -1;

    CONTENT_FIELDS(Autoplay_Anim_Object, m_Musical_ID)

    void Child_Landed(Base_Object&) override { Perform(); }

protected:
    void Perform() override;

private:
    void Somebody_Acts();
    bool Get_Is_Played() const;
    void Update_Music();

    bool m_Is_Playing = false;
    Orchestra_Part m_Part;
};
