/*
 * Tells how the screen is held and which orientation to offer for a change. Callers can depend on
 * the interface, so another source can take the place of the real screen.
 */
#pragma once

#include "engine/device/Screen.h"

namespace KorvaneModules::RuntimeTools::Orientation {

using Engine::ScreenOrientation;

class IScreenOrientationGetter {
public:
    virtual ~IScreenOrientationGetter() = default;

    virtual ScreenOrientation GetOrientation() const = 0;
    /// Portrait for both landscapes, else landscape left.
    virtual ScreenOrientation GetOppositeOrientation() const = 0;
};

class ScreenOrientationGetter final : public IScreenOrientationGetter {
public:
    ScreenOrientation GetOrientation() const override { return Engine::Screen::Orientation(); }
    ScreenOrientation GetOppositeOrientation() const override
    {
        using enum ScreenOrientation;
        // Read once, so that both comparisons judge the same value.
        const ScreenOrientation now = GetOrientation();
        // LandscapeRight gives Portrait, and Portrait gives LandscapeLeft; going there and back
        // therefore ends at LandscapeLeft.
        return now == LandscapeLeft || now == LandscapeRight ? Portrait : LandscapeLeft;
    }
};

} // namespace KorvaneModules::RuntimeTools::Orientation
