#pragma once
#include "engine/draw/particle_system.h"
#include "engine/draw/renderable.h"

/// An effect of one or more streams of small pictures. Once born, particles move on in the world, wherever the node goes.
class Particles : public Renderable
{
public:
    bool m_Destroy_When_Done = false; ///< the node goes with the last particle

    void Set_Systems(std::vector<Particle_System> systems);
    void Play(); ///< from the start; those still flying fly on
    void Stop(); ///< no new ones; the others run out
    bool Is_Playing() const { return m_Playing; } ///< still gives new ones
    bool Is_Alive() const;                        ///< something can still be seen, or will be
    bool Is_Looping() const;
    void Set_Looping(bool loop); ///< switched off while playing, it ends with its round
    void Set_Start_Color(Color color) { Set_Start_Colors({color}); }
    void Set_Start_Colors(const std::vector<Color>& colors); ///< each particle takes one of them

    void Animate() override;
    void Disable() override;
    void Draw(Quads& quads) const override;

private:
    struct Particle
    {
        const Picture* picture;
        Vec2 place, velocity;
        float age, life, size, angle, spin, phase;
        bool mirrored;
        Color color;
    };
    struct Stream
    {
        Particle_System look;
        float time = 0, owed = 0; ///< owed: parts of particles that are still to come
        bool ended = true;
        std::vector<Particle> particles;
    };
    void Move(Stream& stream, float seconds);
    void Give(Stream& stream, float seconds);
    void Add_One(Stream& stream, float age);

    std::vector<Stream> m_Streams;
    bool m_Playing = false;
};

/// Plays an effect of content/effects at a place of the world, in front of the room's things. One that loops plays until
/// Stop() or until its parent goes; the node goes by itself with the last particle. An unknown name shows nothing.
Particles& Show_Effect(std::string_view name, Vec2 position, float scale = 1, Node* parent = nullptr);
