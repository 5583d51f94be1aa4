#include "boot/ContentReport.h"

#include "boot/ThrowawayState.h"
#include "content/authoring/LevelRecipe.h"
#include "economy/shop/ShopCheck.h"
#include "engine/Application.h"
#include "engine/resources/ContentCheck.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "level/databases/LevelFiles.h"
#include "presentation/tutorials/views/TutorialCheck.h"

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <string>
#include <vector>

using KorvaneModules::Quarlow::LevelFiles;

namespace {

/// Every recipe has its baked level, and every baked level is sound.
void CheckBakedLevels(std::vector<std::string>& faults)
try {
    const std::vector<std::string> baked = LevelFiles::Names();
    for (const std::string& recipe : Engine::Resources::PathsBelow(LevelEditing::LevelRecipe::FOLDER)) {
        if (std::ranges::find(baked, Engine::Paths::Name(recipe)) == baked.end())
            faults.push_back(recipe + ".json: its baked level is missing");
    }
    for (const std::string& name : baked) {
        try {
            LevelFiles::Load(name);
        } catch (const std::runtime_error& error) {
            faults.emplace_back(error.what());
        }
    }
} catch (const std::runtime_error& error) {
    faults.emplace_back(error.what());
}

} // namespace

int ReportOnContent()
{
    const ThrowawayState home(ThrowawayState::Content::Empty);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    std::vector<std::string> faults = Engine::CheckContent();
    CheckBakedLevels(faults);
    std::ranges::copy(KorvaneModules::Shop::CheckShippedShop(), std::back_inserter(faults));
    std::ranges::copy(KorvaneModules::ViewTutorials::CheckShippedTutorials(), std::back_inserter(faults));
    for (const std::string& fault : faults)
        std::printf("%s\n", fault.c_str());
    std::printf(faults.empty() ? "The content has no faults.\n" : "%zu faults.\n", faults.size());
    return faults.empty() ? 0 : 1;
}
