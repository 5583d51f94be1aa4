#pragma once

#include "engine/scene/Component.h"

/// Marks the object in a template that animations are added to.
class Template_AddAnimationFilesHere final : public Engine::Component {
public:
    static void Describe(Engine::TypeDescription<Template_AddAnimationFilesHere>& type);
};
