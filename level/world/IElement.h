#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::Quarlow {

/// What listeners of collections see of an element.
class IElement {
public:
    virtual ~IElement() = default;

    virtual const std::string& Id() const = 0;
    /// The scene object's name without the marks of templates and copies.
    virtual std::string CleanName() const = 0;
    virtual SceneObject& GetSceneObject() const = 0;
    /// Decides how many points it is worth.
    virtual float SizeMagnitude() const = 0;
    virtual bool UseCustomSizePoints() const = 0;
    virtual int CustomSizePoints() const = 0;
};

} // namespace KorvaneModules::Quarlow
