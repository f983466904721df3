#include "engine/draw/particle_system.h"

#include "engine/content/library.h"
#include "engine/json/json.h"

struct Effect_Pictures : Name_Resolver
{
    Node* Find_Node(std::string_view) override { return nullptr; }
    std::optional<Mark> Find_Mark(std::string_view) override { return {}; }
    const Picture* Find_Picture(std::string_view name) override
    {
        size_t space = name.find(' ');
        const Drawing* drawing = Content::Find_Drawing(name.substr(0, space));
        const Drawing_Part* part = drawing && space != name.npos ? drawing->Find_Part(name.substr(space + 1)) : nullptr;
        return part ? &part->picture : nullptr;
    }
};

std::vector<Particle_System> Read_Particle_Systems(const Json& effect)
{
    std::vector<Particle_System> systems;
    Effect_Pictures pictures;
    for (const Json& description : effect) {
        Particle_System& s = systems.emplace_back();
        Field_Reader reader(description, pictures);
        reader.Read("pictures, rate, burst, delay, duration, loop, life, area, direction, spread, speed, gravity, drag, sway", s.pictures,
                    s.rate, s.burst, s.delay, s.duration, s.loop, s.life, s.area, s.direction, s.spread, s.speed, s.gravity, s.drag,
                    s.sway);
        reader.Read("size, grow, angle, spin, mirror, start_colors, colors, light", s.size, s.grow, s.angle, s.spin, s.mirror,
                    s.start_colors, s.colors, s.light);
        for (auto& name : reader.Unknown()) throw Content_Error("a particle system has no \"" + name + "\"");
        if (s.pictures.empty() || s.grow.empty() || s.colors.empty() || s.start_colors.empty() || s.duration <= 0 || s.life.x <= 0)
            throw Content_Error("a particle system needs pictures, sizes, colours and a time above 0");
    }
    return systems;
}
