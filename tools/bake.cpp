// Bakes the recipes in data/LevelRecipes into FOLDER/main.assetbundle; the build calls it: bake FOLDER [REVISION]
// The revision follows from the levels unless one is given.
// And the files in data/Translations into what the game loads: bake --texts FOLDER

#include "assets/localization/authoring/TranslatorsFile.h"
#include "boot/GameTypes.h"
#include "boot/ThrowawayState.h"
#include "content/authoring/LevelBaker.h"
#include "content/authoring/LevelForecast.h"
#include "content/authoring/LevelRecipe.h"
#include "engine/Application.h"
#include "engine/resources/AssetBundleWriter.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/text/Hashes.h"
#include "engine/text/NumberText.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/LevelDatabaseBundle.h"
#include "level/databases/QuarlowLevel.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "runtime/json/JsonSerializer.h"

#include <exception>
#include <filesystem>
#include <fmt/format.h>
#include <sstream>
#include <stdexcept>

using namespace Client::Quarlow;
using namespace KorvaneModules::LevelAssetFramework;
using Engine::Files;
using Engine::Ref;
using Engine::Resources;
using LevelEditing::LevelBaker;
using LevelEditing::LevelRecipe;

namespace {

// Main prints it and gives 2 for a wrong count or revision; OutputFolder throws it, which ends in
// 1.
constexpr const char* Usage = "Use: bake FOLDER [REVISION], or bake --texts FOLDER";

/// Baking replaces what is there, so a slip of the hand must not name one that holds somebody's work.
std::string OutputFolder(const std::string& argument)
{
    // "bake --texts" without a folder gets here as a folder name, and is refused instead of
    // creating a folder called "--texts".
    if (argument.empty() || argument.starts_with('-'))
        throw std::invalid_argument(Usage);
    // Links and ".." are resolved in both paths, even where the last parts don't exist yet, so
    // that the comparison of beginnings below sees real places.
    const std::string folder = std::filesystem::weakly_canonical(Engine::Paths::Full(argument)).string();
    const std::string content = std::filesystem::weakly_canonical(Engine::Folders::Content()).string();
    // Only a folder without subfolders, whose files all match one of the two patterns, may be
    // replaced. With main.assetbundle, a.json and notes.txt the count is 3 against 1 + 1, so it is
    // refused. A missing or empty folder passes.
    const bool holdsOtherThings = Files::FolderExists(folder)
        && (!Files::ListFolders(folder).empty()
            || Files::List(folder).size()
                != Files::List(folder, "*.json*").size() + Files::List(folder, "*.assetbundle*").size());
    // The added slashes keep a neighbour apart: "/x/data2/" doesn't begin with "/x/data/", while
    // the content folder itself and everything below it do.
    if (holdsOtherThings || Files::Exists(folder) || (folder + "/").starts_with(content + "/"))
        throw std::invalid_argument(argument + " is left alone: baking replaces its folder, so name a new one");
    return folder;
}

/// The number by which analytics tell sets of levels apart: the same levels in the same order always have the same.
int RevisionOf(Engine::Hasher& content)
{
    // Seven hex digits are at most 268435455. Eight could reach 4294967295, for which std::stoi
    // throws.
    constexpr int Digits = 7; // More wouldn't fit into the number.
    return std::stoi(Engine::Hashes::ToHex(content.Finish()).substr(0, Digits), nullptr, 16);
}

/// Gives the number of recipes that can't be baked.
int Bake(const std::string& folder, std::optional<int32_t> revision)
{
    const Ref<KorvaneModules::Quarlow::IElementsDatabase> database = ElementsDatabaseLoader().Load("main");
    const Ref<HoleSizesSetup> sizes = Resources::Load<HoleSizesSetup>("HoleSizesSetup");
    const Ref<SizeBasedScoreSettings> scores = Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH);
    LevelBaker baker(*database);

    // A faulty recipe doesn't end the loop, so one run names the faults of all of them.
    int faults = 0;
    MainLevelAssetDatabaseWithSources levels;
    Engine::Hasher content(Engine::HashKind::Md5);
    for (const std::string& path : Resources::PathsBelow(LevelRecipe::FOLDER)) {
        try {
            const Ref<LevelRecipe> recipe = LevelRecipe::Read(path);
            const auto level = baker.Bake(*recipe);
            // A level that bakes but can't be won takes the same way out as one that can't be
            // baked: through the catch below, before it touches the hash or the list.
            if (const auto fault = LevelForecast(*level, *database, *sizes, *scores).fault)
                throw std::runtime_error("nobody can win: " + *fault);
            const auto asset = Engine::MakeRef<KorvaneModules::Quarlow::QuarlowLevel>();
            asset->SetName(recipe->Name());
            asset->levelDataJSON = JsonSerializer::Encode(level);
            asset->contentHash = Engine::Hashes::Of(Engine::HashKind::Md5, asset->levelDataJSON);
            // The name goes in with the hash, so renaming a level changes the revision too.
            content.Add(asset->Name() + asset->contentHash);
            levels.mainLevels.emplace_back(asset);
        } catch (const std::exception& error) {
            // One error may hold several reasons on lines of their own; each is printed with the
            // file in front. The recipe still counts as one fault.
            std::istringstream reasons(error.what());
            for (std::string reason; std::getline(reasons, reason);)
                fmt::print(stderr, "data/{}.json: {}\n", path, reason);
            ++faults;
        }
    }
    // A single fault keeps the bundle from being written, so an older one in the folder stays as
    // it was.
    if (faults == 0) {
        LevelDatabaseBundle::Pack(
            levels, revision ? *revision : RevisionOf(content), Client::LevelAssetDatabase::CustomMetaDataExtractor())
            .Write(Engine::Paths::Combine(folder, MainLevelDatabaseInfo().GetEmbeddedBundleFileName()));
    }
    return faults;
}

} // namespace

// Gives 0 when everything was baked, 1 when a recipe had a fault or something threw, and 2 for a
// wrong use.
int main(int argumentCount, char** arguments)
try {
    // The texts need neither the game's types nor an application, so this branch comes before both
    // are set up.
    if (argumentCount == 3 && arguments[1] == std::string_view("--texts")) {
        using KorvaneModules::Localization::TranslatorsFile;
        TranslatorsFile::Bake(TranslatorsFile::ReadAll(Engine::Folders::Content()), OutputFolder(arguments[2]));
        return 0;
    }
    // Empty both when no revision was given and when it is no number; the check below tells the
    // two apart by the count, which includes the program's name.
    const std::optional<int32_t> revision =
        argumentCount == 3 ? Engine::NumberText::ParseInt32(arguments[2]) : std::nullopt;
    if (argumentCount < 2 || argumentCount > 3 || (argumentCount == 3 && !revision)) {
        fmt::print(stderr, "{}\n", Usage);
        return 2;
    }
    RegisterGameTypes();
    // Declared before the application so that it is destroyed after it: the application has its
    // throwaway state for as long as it lives.
    const ThrowawayState home(ThrowawayState::Content::Empty);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    // The folder is checked before Bake starts, so a wrong name is reported before any recipe is
    // read.
    return Bake(OutputFolder(arguments[1]), revision) == 0 ? 0 : 1;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}
