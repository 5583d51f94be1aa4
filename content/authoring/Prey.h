#pragma once

#include <optional>

namespace KorvaneModules::Quarlow {
class Element;
}

namespace Client::Quarlow {

class SizeBasedScoreSettings;

/// How the hole gets an element, as far as forecast and pilot have to know.
struct Prey {
    enum class Way {
        Falls,
        /// Gone as soon as the hole is under it: grass, and creatures that stay where they are.
        Touched,
        /// The same, but it runs.
        Chased,
        /// It leaps, and the hole has to be there when it comes down.
        Awaited,
    };

    Way way = Way::Falls;
    /// Diameter; 0 for all that don't fall.
    float smallestHole = 0.0f;
    int smallestSizeLevel = 1;

    /// Of a template or a living element. None for what no hole takes: patches, butterflies.
    static std::optional<Prey> Of(const KorvaneModules::Quarlow::Element& element);
    /// What the hole grows by.
    static int PointsOf(const KorvaneModules::Quarlow::Element& element, const SizeBasedScoreSettings& scores);

    bool Fits(int sizeLevel, float diameter) const
    {
        return sizeLevel >= smallestSizeLevel && diameter >= smallestHole;
    }
    bool Flees() const { return way == Way::Chased || way == Way::Awaited; }
};

} // namespace Client::Quarlow
