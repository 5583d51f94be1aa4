#pragma once

#include "presentation/tutorials/views/TutorialDefinition.h"

#include <vector>

namespace KorvaneModules::ViewTutorials {

class ITutorialDatabase {
public:
    virtual ~ITutorialDatabase() = default;

    virtual const std::vector<Ref<TutorialDefinition>>& RegisteredTutorials() const = 0;
};

/// The tutorials that the game ships with; none when it has no such file.
class TutorialDatabase final : public ITutorialDatabase {
public:
    TutorialDatabase();

    const std::vector<Ref<TutorialDefinition>>& RegisteredTutorials() const override
    {
        return asset->tutorialDefinitions;
    }

private:
    Ref<TutorialsDatabase> asset;
};

} // namespace KorvaneModules::ViewTutorials
