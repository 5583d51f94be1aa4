/*
 * Keeps one table of layers for the whole program, in which a layer's number is its index and also
 * its bit in masks. A number outside the table makes `at` throw, negative ones included, as they
 * turn into huge indices.
 */
#include "engine/scene/Layers.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <array>

namespace Engine {

namespace {

struct Layer {
    std::string name;
    // Bit n stands for layer n; at first all are set.
    uint32_t meets = ~0u;
};

std::array<Layer, SceneObject::LayerCount>& Table()
{
    static std::array<Layer, SceneObject::LayerCount> table = {Layer{"Default"}};
    return table;
}

} // namespace

int Layers::ByName(std::string_view name)
{
    const auto& table = Table();
    const auto found = std::find_if(table.begin(), table.end(), [name](const Layer& l) { return l.name == name; });
    // Unnamed layers have empty names, so an empty name would otherwise find the first of them.
    return found == table.end() || name.empty() ? -1 : static_cast<int>(found - table.begin());
}

uint32_t Layers::Mask(std::string_view name)
{
    const int layer = ByName(name);
    // Layer 3 gives 8.
    return layer < 0 ? 0 : 1u << layer;
}

const std::string& Layers::Name(int layer)
{
    return Table().at(static_cast<size_t>(layer)).name;
}

uint32_t Layers::MeetingLayers(int layer)
{
    return Table().at(static_cast<size_t>(layer)).meets;
}

void Layers::SetMeeting(int a, int b, bool meet)
{
    // Run for both directions, so that the two masks always agree.
    const auto set = [meet](int layer, int other) {
        uint32_t& meets = Table().at(static_cast<size_t>(layer)).meets;
        meets = meet ? meets | 1u << other : meets & ~(1u << other);
    };
    set(a, b);
    set(b, a);
}

void Layers::SetName(int layer, std::string name)
{
    Table().at(static_cast<size_t>(layer)).name = std::move(name);
}

void Layers::Restart()
{
    Table() = {Layer{"Default"}};
}

} // namespace Engine
