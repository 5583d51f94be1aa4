/*
 * Names the places where the copies of a level database are found: the id used in code, the name
 * the web service knows, and the file of the built-in copy. Such descriptions go in through the
 * registry interface and are read back through the lookup interface, so a caller can be given
 * either side without the other. Two are spelled out here: "main", which has a built-in copy, and
 * "automation_tests", which has none.
 */
#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::LevelAssetFramework {

struct LevelAssetDatabasesConstants {
    static constexpr const char* STREAMING_SUB_DIR = "Levels";
    /// The index in a database's bundle.
    static constexpr const char* ADDRESSABLE_NAME = "LevelDatabase";
    /// For tools.
    static constexpr const char* STREAMING_ASSETS_PATH = "Assets/StreamingAssets/Levels";
};

/// Where the copies of one level database are found.
class ILevelAssetDatabaseInfo {
public:
    virtual ~ILevelAssetDatabaseInfo() = default;

    virtual std::string DatabaseId() const = 0;
    virtual bool HasEmbeddedBundle() const = 0;
    /// Under which the web service publishes it.
    virtual std::string GetDashboardName() const = 0;
    virtual std::string GetEmbeddedBundleFileName() const = 0;
};

class MainLevelDatabaseInfo final : public ILevelAssetDatabaseInfo {
public:
    // The same literal that MainLevelAssetDatabaseWithSources::Id() returns. Change both together,
    // or the two no longer name one database.
    static constexpr const char* ID = "main";

    std::string DatabaseId() const override { return ID; }
    bool HasEmbeddedBundle() const override { return true; }
    std::string GetDashboardName() const override { return "Main"; }
    std::string GetEmbeddedBundleFileName() const override { return "main.assetbundle"; }
};

class AutomationTestsLevelDatabaseInfo final : public ILevelAssetDatabaseInfo {
public:
    static constexpr const char* ID = "automation_tests";

    std::string DatabaseId() const override { return ID; }
    // Without a built-in copy a download is the only source of its levels, whatever file name is
    // given below.
    bool HasEmbeddedBundle() const override { return false; }
    std::string GetDashboardName() const override { return "Automation_Tests"; }
    std::string GetEmbeddedBundleFileName() const override { return "automation_tests.assetbundle"; }
};

class IAvailableLevelAssetDatabaseInfo {
public:
    virtual ~IAvailableLevelAssetDatabaseInfo() = default;

    // Passes the id alone; GetDatabaseInfo turns it into the description.
    virtual Event<const std::string&>& DatabaseWithIdWasRegistered() = 0;
    // None for what nobody has registered.
    virtual Ref<ILevelAssetDatabaseInfo> GetDatabaseInfo(const std::string& databaseId) const = 0;
    // Takes "Main" or "Automation_Tests", not the ids "main" and "automation_tests": the spellings
    // differ in case.
    virtual Ref<ILevelAssetDatabaseInfo> GetDatabaseInfoFromDashboardName(const std::string& dashboardName) const = 0;
    /// In the order of registration.
    virtual std::vector<std::string> AvailableDatabaseIds() const = 0;
};

class ILevelAssetDatabaseInfoRegistry {
public:
    virtual ~ILevelAssetDatabaseInfoRegistry() = default;
    /// A second one of an id is ignored.
    virtual void Register(Ref<ILevelAssetDatabaseInfo> info) = 0;
};

} // namespace KorvaneModules::LevelAssetFramework
