#pragma once

#include <string>
#include <utility>

// What the game plugs into the view tutorials carries one of these in its description. So the content check knows every
// id without building a system.
namespace KorvaneModules::ViewTutorials {

struct TutorialIdAttribute {
    explicit TutorialIdAttribute(std::string identifier)
        : Identifier(std::move(identifier))
    {
    }

    std::string Identifier;
};

struct TutorialConditionIdAttribute : TutorialIdAttribute {
    using TutorialIdAttribute::TutorialIdAttribute;
};

struct TutorialModelIdAttribute : TutorialIdAttribute {
    static constexpr const char* DEFAULT_ID = "DefaultTutorialModel";

    using TutorialIdAttribute::TutorialIdAttribute;
    bool IsDefaultAttribute() const { return Identifier == DEFAULT_ID; }
};

struct TutorialDataProviderIdAttribute : TutorialIdAttribute {
    using TutorialIdAttribute::TutorialIdAttribute;
};

struct TutorialEventHandlerIdAttribute : TutorialIdAttribute {
    using TutorialIdAttribute::TutorialIdAttribute;
};

} // namespace KorvaneModules::ViewTutorials
