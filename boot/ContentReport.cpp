/*
 * Checks content and configuration without a running game, prints one line for each fault and
 * turns the result into an exit code. ReportOnContent gathers the engine's own check, the baked
 * levels, the shipped configuration and the tutorials in one list, while ReportOnConfiguration
 * puts a single document through the same configuration check. Both set up a throwaway state and
 * an application without display or sound before they read anything. CheckBakedLevels and
 * FaultsOfConfiguration turn the exceptions they catch into lines of the list, so a broken piece
 * of content is reported along with the rest.
 */
#include "boot/ContentReport.h"

#include "boot/ThrowawayState.h"
#include "content/authoring/LevelRecipe.h"
#include "economy/shop/ShopCheck.h"
#include "engine/Application.h"
#include "engine/resources/ContentCheck.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/records/LevelObjectsData.h"
#include "meta/features/collectionevent/CollectionEventConfig.h"
#include "presentation/tutorials/views/TutorialCheck.h"
#include "runtime/configuration/ConfigurationCheck.h"
#include "runtime/json/JsonText.h"

#include <algorithm>
#include <cstdio>
#include <fmt/format.h>
#include <iterator>
#include <map>
#include <string>
#include <vector>

using namespace KorvaneModules;
using KorvaneModules::Quarlow::LevelFiles;

namespace {

/// Every recipe has its baked level, and every baked level is sound.
void CheckBakedLevels(std::vector<std::string>& faults)
try {
    // One list of names serves both loops: recipes are looked up in it, then each level in it is
    // loaded. When making a list of names or paths fails, the outer handler adds that one line and
    // the rest of this check is dropped.
    const std::vector<std::string> baked = LevelFiles::Names();
    for (const std::string& recipe : Engine::Resources::PathsBelow(LevelEditing::LevelRecipe::FOLDER)) {
        // The search goes by what Paths::Name makes of the path, but the fault shows the path
        // itself, so the recipe can be found.
        if (std::ranges::find(baked, Engine::Paths::Name(recipe)) == baked.end())
            faults.push_back(recipe + ".json: its baked level is missing");
    }
    for (const std::string& name : baked) {
        try {
            // The level is thrown away at once, since all that matters is whether loading throws.
            // The handler sits inside the loop so that a broken level costs one line and the next
            // is still tried.
            LevelFiles::Load(name);
        } catch (const std::runtime_error& error) {
            faults.emplace_back(error.what());
        }
    }
} catch (const std::runtime_error& error) {
    faults.emplace_back(error.what());
}

/// Things that lie in levels anyway would count too, and one win might pay all steps.
std::vector<std::string> TreasuresThatLieAnywhere(const Client::CollectionEventConfig& event)
{
    // try_emplace keeps the first level in which an element was met. An element that lies in the
    // first and the third level is reported with the first as its example.
    std::map<std::string, std::string> levelsByElement;
    for (const std::string& level : LevelFiles::Names()) {
        // A level that can't be loaded throws out of this function; FaultsOfConfiguration catches
        // it.
        const auto things = LevelFiles::Load(level)->GetLevelData()->GetData<Quarlow::LevelObjectsData>();
        for (const Quarlow::LevelObjectData& thing : *things->LevelObjects)
            levelsByElement.try_emplace(thing.Id, level);
    }
    std::vector<std::string> lines;
    for (const Client::CollectionEventEntryConfig& entry : event.EventEntries) {
        if (const auto found = levelsByElement.find(entry.IdToCollect); found != levelsByElement.end())
            lines.push_back(fmt::format(
                "\"{}\" lies in levels anyway, as in {}, and each of those counts too", found->first, found->second));
    }
    return lines;
}

/// Of a document that lies on top of the shipped one. `text` is its JSON.
std::vector<std::string> FaultsOfConfiguration(std::string_view text)
try {
    const std::optional<JsonTable> document = hashtableFromJson(text);
    if (!document)
        return {"it is no JSON object"};
    // The checks below read the modules that come out of this one, not the document itself. Its
    // faults stay first in the list, and the others are added behind them.
    Configuration::CheckedConfiguration checked = Configuration::CheckConfiguration(*document);
    const Configuration::IConfigurationRepositoryGetter& modules = *checked.Modules;
    std::ranges::move(
        Shop::CheckShop(*modules.GetConfig<Shop::ShopConfig>(), *modules.GetConfig<InAppPurchase::Config::IAPConfig>()),
        std::back_inserter(checked.Faults));
    const auto event = modules.GetConfig<Client::CollectionEventConfig>();
    // Both lists are complete before the first line is added. The prefix names the module, which
    // the lines about treasures don't do themselves.
    for (const auto& lines : {event->MissingElements(), TreasuresThatLieAnywhere(*event)}) {
        for (const std::string& line : lines)
            checked.Faults.push_back("CollectionEvent: " + line);
    }
    return checked.Faults;
} catch (const std::exception& error) {
    // Whatever was gathered before the exception is gone with `checked`, so its text is then the
    // only fault of the document.
    return {error.what()};
}

// Gives the exit code as well as the text: no faults print the praise and give 0, one prints "1
// fault." and three print "3 faults.", both giving 1.
int Print(const std::vector<std::string>& faults, const char* praise)
{
    for (const std::string& fault : faults)
        std::printf("%s\n", fault.c_str());
    if (faults.empty())
        std::printf("%s\n", praise);
    else
        std::printf("%zu fault%s.\n", faults.size(), faults.size() == 1 ? "" : "s");
    return faults.empty() ? 0 : 1;
}

} // namespace

int ReportOnContent()
{
    // Made before the application and therefore destroyed after it, so the application has the
    // throwaway state for its whole life.
    const ThrowawayState home(ThrowawayState::Content::Empty);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    std::vector<std::string> faults = Engine::CheckContent();
    CheckBakedLevels(faults);
    constexpr const char* Shipped = "Configuration/configuration";
    // When LoadText gives nothing, an empty text goes through the check, and the tutorials below
    // are still looked at. The prefix tells these lines from those of the other checks.
    for (const std::string& fault : FaultsOfConfiguration(Engine::Resources::LoadText(Shipped).value_or("")))
        faults.push_back(fmt::format("{}.json: {}", Shipped, fault));
    std::ranges::copy(ViewTutorials::CheckShippedTutorials(), std::back_inserter(faults));
    return Print(faults, "The content has no faults.");
}

int ReportOnConfiguration(const std::string& file)
{
    const ThrowawayState home(ThrowawayState::Content::Empty);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    // The lines need no file name in front, as there is only one document. It is read before
    // FaultsOfConfiguration is entered, so an exception from the reading goes to the caller and
    // doesn't become a fault.
    return Print(FaultsOfConfiguration(Engine::Resources::TextOfFile(file)), "The configuration has no faults.");
}
