#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

/// The project's table of layers: their names, and which of them meet in physics.
/// Read from `data/Project/Layers.json` at start.
class Layers {
public:
    static constexpr int Default = 0;

    /// -1 for a name that is not in the table.
    static int ByName(std::string_view name);
    /// The bit of the layer; 0 for a name that is not in the table.
    static uint32_t Mask(std::string_view name);
    static const std::string& Name(int layer);

    /// Bits of the layers that this one meets.
    static uint32_t MeetingLayers(int layer);
    static void SetMeeting(int a, int b, bool meet);
    static void SetName(int layer, std::string name);
    /// Every layer meets every other, only "Default" has a name.
    static void Restart();
};

} // namespace Engine
