#pragma once

#include "engine/math/Curve.h"
#include "engine/resources/DataAsset.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <string>

namespace Engine {
class Image;
class Sprite;
class TextLabel;
class UiRect;
} // namespace Engine

// What content says about flying rewards: how they fly, from where and to where.

namespace Client {

enum class RewardAnimationPositionId : int32_t { PlayButton = 0, Coins = 1, Lives = 2, Completionist = 3 };

void Describe(TypeDescription<RewardAnimationPositionId>& type);

/// On the main view: where the icons for this destination land.
class RewardAnimationPosition final : public Component {
public:
    RewardAnimationPositionId id = RewardAnimationPositionId::PlayButton;

    RewardAnimationPositionId Id() const { return id; }

    static void Describe(TypeDescription<RewardAnimationPosition>& type);
};

/// On the main view: where the rewards of a purchase are laid out before they fly.
class RewardRectangle final : public Component {
public:
    Handle<Engine::UiRect> rewardRect;

    const Handle<Engine::UiRect>& RewardRect() const { return rewardRect; }

    static void Describe(TypeDescription<RewardRectangle>& type);
};

class RewardAnimationSettings final : public Engine::DataAsset {
public:
    /// Seconds of one flight.
    float duration = 1.0f;
    // Both over its time from 0 to 1.
    Engine::Curve positionCurve;
    Engine::Curve scaleCurve;

    float Duration() const { return duration; }
    const Engine::Curve& PositionCurve() const { return positionCurve; }
    const Engine::Curve& ScaleCurve() const { return scaleCurve; }

    static void Describe(TypeDescription<RewardAnimationSettings>& type);
};

/// A flying icon with a text on it.
class RewardAnimationImagePlus final : public Component {
public:
    Handle<Engine::Image> image;
    Handle<Engine::TextLabel> text;

    void Initialize(Ref<Engine::Sprite> icon, std::string words);

    static void Describe(TypeDescription<RewardAnimationImagePlus>& type);
};

} // namespace Client
