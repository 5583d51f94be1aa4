#pragma once

#include "engine/animation/SkeletonData.h"

namespace Engine {

/// Copies the sprites into rows of one texture; one that is listed twice is copied once. Gaps in the list are allowed.
SkeletonData::Sheet PackSprites(const std::vector<Ref<Sprite>>& sprites);

} // namespace Engine
