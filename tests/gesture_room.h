#pragma once
#include "engine/draw/camera.h"
#include "game/core/root_global.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/objects/objects_in_room.h"
#include "tests/objects_room.h"

/// Counts its taps.
struct Tapped : Object_Companion
{
    int m_Taps = 0;
    void On_Item_Click() override { ++m_Taps; }
};

/// A room with a table, a cup on it and another on the floor, and fingers.
struct Gesture : Objects_Room
{
    Base_Object *m_Cup = nullptr, *m_Table = nullptr;
    Tapped* m_Cup_Taps = nullptr;
    Base_Drag_And_Drop* m_Drag = nullptr;

    void SetUp() override
    {
        Node::New("global").Add<RootGlobal>();
        Remember(Table, {0, -3.5f});
        Remember(Cup, {0, 0.9f}, Table);
        Remember(Second_Cup, {-6, -3.5f}, Floor);
        Open({Table});
        Node::New("camera").Add<Camera>();
        m_Drag = &Node::New("drag").Add<Base_Drag_And_Drop>();
        m_Cup = Objects_In_Room::Find(Cup);
        m_Table = Objects_In_Room::Find(Table);
        m_Cup_Taps = &m_Cup->Get_Node().Add<Tapped>();
        Run(1);
    }

    void TearDown() override
    {
        End_All_Touches();
        Frame();
    }

    static void Frame()
    {
        Begin_Touch_Frame();
        Frame_Loop::Step(1 / 60.f);
    }
    static void Wait(float seconds)
    {
        for (int i = 0; i < int(seconds * 60 + .5f); ++i) Frame();
    }
    static void Finger(Touch_Phase phase, Vec2 place, int64_t finger = 1)
    {
        Report_Touch(finger, phase, Camera::Main()->To_Pixel(place));
        Frame();
    }
    void Tap(Vec2 place)
    {
        Finger(Touch_Phase::Began, place);
        Wait(0.05f);
        Finger(Touch_Phase::Ended, place);
    }
    static void Drag(Vec2 from, Vec2 to)
    {
        Finger(Touch_Phase::Began, from);
        Wait(0.2f);
        Finger(Touch_Phase::Moved, to);
        Wait(0.4f);
        Finger(Touch_Phase::Ended, to);
        Wait(2);
    }
    Vec2 On_Cup() const { return m_Cup->Get_Pos_Cent(); }
};
