#pragma once

#include <map>
#include <optional>
#include <string>

namespace Engine {

/// Tells the team of crashes. A report holds what happened and where, and the session: all that was said here since the
/// application began. That of an exception leaves with the next frame, that of a fatal signal at the next start; both
/// wait on the disk until they are taken. Everything may be called before `Start`. Main thread only.
class CrashSdk {
public:
    enum class EndState { Invalid, CleanExit, Crash };
    enum class Severity { Info, Warning, Error };
    using Properties = std::map<std::string, std::string>;

    /// In the persistent folder.
    static constexpr const char* FolderName = "CrashReports";

    /// Where reports go. Without one, and without a service that stands in, none is sent.
    static void SetAddress(std::string address);
    /// Hooks into the log, watches for fatal signals and sends what waits. Needs an application, and lasts as long;
    /// a second call does nothing. A disk that fails never makes it throw.
    static void Start(std::string appId);
    /// `Crash` is a fatal signal. `Invalid` before `Start`, at the first run, and after one that was killed.
    static EndState LastRunEndState();

    static Properties SessionProperties();
    /// Throws when there is one with that key.
    static void AddSessionProperty(const std::string& key, std::string value);
    static void RemoveSessionProperty(const std::string& key);
    static void SetUserIdentifier(std::string identifier);
    // The latest hundred of each are kept.
    static void AddBreadcrumb(std::string message);
    static void LogMessage(std::string message, Severity severity, std::optional<Properties> properties = {});
    // A report names the views that are open.
    static void StartView(std::string name);
    static void EndView(const std::string& name);

    /// What the log hook does with exceptions and failed assertions. Of several in one frame the first is reported.
    static void LogException(std::string message, std::string stack);
    static bool HasLoggedException();
    /// A second call does nothing.
    static void RemoveLogHook();

    /// Called by the application, last of all. Waits for no answer.
    static void End(bool hasQuit);
};

} // namespace Engine
