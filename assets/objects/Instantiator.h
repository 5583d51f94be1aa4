#pragma once

#include "assets/objects/InstantiatorBase.h"
#include "engine/render/Overlay.h"

namespace Engine {
class TypeModule;
}

/// An instantiator whose template is a field.
class Instantiator : public InstantiatorBase {
public:
    /// "template" in content.
    Engine::Ref<Engine::SceneObject> objectTemplate;
    Engine::Ref<Engine::SceneObject> otherTemplate;

    Engine::Ref<Engine::SceneObject> GetTemplate() const override { return objectTemplate; }

    static void Describe(Engine::TypeDescription<Instantiator>& type);
};

/// On the root of a template: tells a copy who made it, and lets other instances refer to the copy.
class InstantiatorTraits : public Engine::Component, public Engine::IDrawsOverlay {
public:
    Engine::Handle<InstantiatorBase> instantiator;

    /// The copy's bounds.
    void DrawOverlay() override;

    static void Describe(Engine::TypeDescription<InstantiatorTraits>& type);
};

/// Keeps templates inside a scene or a template: nothing below it ever shows.
class EmbeddedTemplates final : public Engine::Component {
public:
    void Created() override { GetSceneObject().SetActive(false); }
    void Enabled() override { GetSceneObject().SetActive(false); }
    void Start() override { GetSceneObject().SetActive(false); }

    static void Describe(Engine::TypeDescription<EmbeddedTemplates>& type);
};

/// A colour as a JSON object, for records among the parameters.
struct InstantiatorColor {
    float R = 0.0f;
    float G = 0.0f;
    float B = 0.0f;
    float A = 0.0f;

    static InstantiatorColor Of(Engine::Color color) { return {color.r, color.g, color.b, color.a}; }
    operator Engine::Color() const { return {R, G, B, A}; }

    static void Describe(Engine::TypeDescription<InstantiatorColor>& type);
};

/// Tells editing tools which component the object of a reference needs.
struct InstantiatorRequiresAttribute {
    Engine::TypeId requiredType;
};
