#pragma once

#include "engine/math/Rect.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::KorvaneUI {

/// The part of the screen that is free of notches, in pixels from the bottom left.
class SafeAreaGetter {
public:
    /// The snapshot, if one was taken.
    static Engine::Rect GetSafeArea();
    static void CreateSnapshot();
    /// Forgets the snapshot.
    static void ResetStaticState();

    static void Describe(TypeDescription<SafeAreaGetter>& type);
};

/// Anchors its rectangle to the safe area. Its parent covers the screen.
class SafeArea final : public Component {
public:
    /// Off: it takes the screen's whole width, or height.
    bool conformX = true;
    bool conformY = true;
    /// How much of the inset at that edge stays clear: 1 all of it, 0 none.
    float topPercent = 1.0f;
    float bottomPercent = 1.0f;

    void Created() override { Refresh(); }
    void Update() override { Refresh(); }

    static void Describe(TypeDescription<SafeArea>& type);

private:
    Engine::Rect OwnSafeArea() const;
    void Refresh();
    void Apply(Engine::Rect area, Vector2 screen) const;

    Engine::Rect lastSafeArea;
    Vector2 lastScreenSize; // which tells the orientation too
};

} // namespace KorvaneModules::KorvaneUI
