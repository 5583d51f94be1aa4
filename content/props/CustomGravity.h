#pragma once

#include "engine/scene/Component.h"

/// Tips over when it touches something tagged "Domino". Needs a body.
class CustomGravity final : public Engine::Component {
public:
    float extraTorque = 5.0f;

    void ContactBegan(const Engine::Contact& contact) override;

    static void Describe(Engine::TypeDescription<CustomGravity>& type);
};
