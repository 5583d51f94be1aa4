/*
 * Describes a component without fields or behaviour; only its presence counts.
 */
#include "content/props/Template_AddAnimationFilesHere.h"

#include "engine/types/TypeDescription.h"

void Template_AddAnimationFilesHere::Describe(Engine::TypeDescription<Template_AddAnimationFilesHere>& type)
{
    type.Is<Engine::Component>();
}
