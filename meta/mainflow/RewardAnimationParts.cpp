/*
 * Describes the parts of the reward animations to the engine's type system, each stored field
 * under a name, and fills a flying icon with its picture and text. RewardAnimationUtility reads
 * the position markers to find a destination and the settings to steer a flight.
 */
#include "meta/mainflow/RewardAnimationParts.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/UiRect.h"

namespace Client {

// A destination added to the enum needs its own line here to be known by name.
void Describe(TypeDescription<RewardAnimationPositionId>& type)
{
    type.Value(RewardAnimationPositionId::PlayButton, "PlayButton")
        .Value(RewardAnimationPositionId::Coins, "Coins")
        .Value(RewardAnimationPositionId::Lives, "Lives")
        .Value(RewardAnimationPositionId::Completionist, "Completionist");
}

void RewardAnimationPosition::Describe(TypeDescription<RewardAnimationPosition>& type)
{
    type.Is<Component>().Stored<&RewardAnimationPosition::id>("id");
}

void RewardRectangle::Describe(TypeDescription<RewardRectangle>& type)
{
    type.Is<Component>().Stored<&RewardRectangle::rewardRect>("rewardRect");
}

void RewardAnimationSettings::Describe(TypeDescription<RewardAnimationSettings>& type)
{
    type.Is<DataAsset>()
        .Stored<&RewardAnimationSettings::duration>("duration")
        .Stored<&RewardAnimationSettings::positionCurve>("positionCurve")
        .Stored<&RewardAnimationSettings::scaleCurve>("scaleCurve");
}

// Uses both handles without a check, so image and text must be assigned beforehand.
void RewardAnimationImagePlus::Initialize(Ref<Engine::Sprite> icon, std::string words)
{
    image->SetSprite(std::move(icon));
    text->SetText(std::move(words));
}

void RewardAnimationImagePlus::Describe(TypeDescription<RewardAnimationImagePlus>& type)
{
    type.Is<Component>().Stored<&RewardAnimationImagePlus::image>("image").Stored<&RewardAnimationImagePlus::text>(
        "text");
}

} // namespace Client
