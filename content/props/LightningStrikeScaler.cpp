/*
 * Copies the parent's local x scale to its own y scale at each update; without a parent the scale
 * stays untouched.
 */
#include "content/props/LightningStrikeScaler.h"

#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

void LightningStrikeScaler::Update()
{
    if (const Engine::Transform* const parent = GetTransform().Parent())
        GetTransform().SetLocalScale({1.0f, parent->LocalScale().x, 1.0f});
}

void LightningStrikeScaler::Describe(Engine::TypeDescription<LightningStrikeScaler>& type)
{
    type.Is<Engine::Component>();
}
