/*
 * Keeps the initializers with their state and timing, so that progress can be read while `Run` is
 * under way. Each entry wraps its routine in another that measures it. Entries stay after they
 * finish, for the counts and the report.
 */
#pragma once

#include "assets/loading/ISystemContentLoader.h"
#include "foundation/EngineNames.h"

#include <deque>

namespace KorvaneModules::SystemContentLoader {

struct ContentLoadingTask {
    static constexpr const char* LiveProfilerId = "SystemLoad";

    // The routine works on this object, which therefore has to stay in place until it ends.
    Fibers::Routine Run();

    std::string id;
    Fibers::Routine task;
    /// -1 until it is done.
    int64_t durationMS = -1;
    // Set after `durationMS`, so a finished task has its time.
    bool isDone = false;
};

/// Lives for the whole run.
class SystemContentLoader final : public ISystemContentLoader {
public:
    explicit SystemContentLoader(Ref<ISystemContentLoaderConfiguration> configuration);

    void RegisterInitializer(std::string id, Fibers::Routine enumerator) override;
    Fibers::Routine Run() override;
    // Includes tasks added during the run, so the finished share can fall: 2 of 2 becomes 2 of 3.
    int32_t NumTasks() const override { return static_cast<int32_t>(tasks.size()); }
    int32_t CompleteTasks() const override;

private:
    Fibers::Routine RunOneAfterAnother();
    Fibers::Routine RunTogether();
    void WriteReport() const;

    const Ref<ISystemContentLoaderConfiguration> configuration;
    std::deque<ContentLoadingTask> tasks; // they keep their addresses when another is added
    int64_t durationMS = -1;
};

} // namespace KorvaneModules::SystemContentLoader
