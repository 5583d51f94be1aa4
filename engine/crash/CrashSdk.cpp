/*
 * Gathers what is known about the running session and turns exceptions, and a crash of the last
 * run, into reports for the outbox. Every change goes through `ChangeSession`, which also hands
 * the session to its file once `Start` has opened it. Before that, everything is kept in memory
 * only, including a first exception. The state is made by whichever call comes first and dropped
 * by `End`.
 */
#include "engine/crash/CrashSdk.h"

#include "engine/core/Log.h"
#include "engine/core/MainThread.h"
#include "engine/crash/internal/CrashOutbox.h"
#include "engine/crash/internal/CrashSession.h"
#include "engine/crash/internal/SessionFile.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <memory>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <utility>

namespace Engine {

namespace {

struct CrashSdkState {
    // Changing `session` directly would leave the file with an outdated one.
    template <class Change> void ChangeSession(const Change& change)
    {
        change(session);
        if (file)
            file->Prepare(session);
    }

    void ReportException()
    {
        // Before `Start` has made the outbox, the exception stays in the session and is reported
        // at the end of `Start`.
        if (!session.exception || !outbox)
            return;
        // The report is made from the session, so the exception is cleared only afterwards.
        // Clearing it lets `LogException` accept the next one.
        outbox->Add(ToCrashReport(session.ToJson()));
        ChangeSession([](CrashSession& changed) { changed.exception.reset(); });
    }

    std::string address;
    CrashSession session;
    bool hasLoggedException = false;
    // From the start on.
    std::optional<SessionFile> file;
    // Shared because the outbox hands weak pointers to itself to the end of the frame.
    std::shared_ptr<CrashOutbox> outbox;
    Subscription logHook;
};

std::unique_ptr<CrashSdkState> crashSdkState;

// Even a mere question creates the state, also after `End`, and is then answered from an empty
// session.
CrashSdkState& Sdk()
{
    if (!crashSdkState)
        crashSdkState = std::make_unique<CrashSdkState>();
    return *crashSdkState;
}

void CreateFolderIfAble(const std::string& folder)
try {
    Files::CreateFolder(folder);
} catch (const FileError& error) {
    Log::Warning("Crash reports can't be kept: {}", error.what());
}

} // namespace

void CrashSdk::SetAddress(std::string address)
{
    Sdk().address = std::move(address);
}

void CrashSdk::Start(std::string appId)
{
    CrashSdkState& sdk = Sdk();
    // The file doubles as the sign that `Start` has run.
    if (sdk.file)
        return;
    const std::string folder = Paths::Combine(Folders::Persistent(), FolderName);
    CreateFolderIfAble(folder);
    sdk.file.emplace(Paths::Combine(folder, "session"));
    // Besides setting the ID, this hands the file all that was gathered before `Start`.
    sdk.ChangeSession([&](CrashSession& session) { session.appId = std::move(appId); });
    // Hooked in before there is an outbox: an exception logged by the steps in between waits in
    // the session for the last line of this method.
    sdk.logHook = Log::Written().Subscribe([](const Engine::LogMessage& line) {
        if (line.kind == LogKind::Exception || line.kind == LogKind::Assertion)
            LogException(line.text, line.stack.Text());
    });

    sdk.outbox = std::make_shared<CrashOutbox>(folder, sdk.address);
    // Must come before `Add`, which writes a file of its own: listed here, that report would be
    // queued twice.
    sdk.outbox->SendWhatWaits();
    if (LastRunEndState() == EndState::Crash)
        sdk.outbox->Add(ToCrashReport(sdk.file->DescribeLastCrash()));
    sdk.ReportException();
}

CrashSdk::EndState CrashSdk::LastRunEndState()
{
    return Sdk().file ? Sdk().file->LastEndState() : EndState::Invalid;
}

CrashSdk::Properties CrashSdk::SessionProperties()
{
    return Sdk().session.properties;
}

void CrashSdk::AddSessionProperty(const std::string& key, std::string value)
{
    // Checked before the change, so the session is untouched when this throws.
    if (Sdk().session.properties.contains(key))
        throw std::invalid_argument("The crash session has this property already: " + key);
    Sdk().ChangeSession([&](CrashSession& session) { session.properties[key] = std::move(value); });
}

void CrashSdk::RemoveSessionProperty(const std::string& key)
{
    Sdk().ChangeSession([&](CrashSession& session) { session.properties.erase(key); });
}

void CrashSdk::SetUserIdentifier(std::string identifier)
{
    Sdk().ChangeSession([&](CrashSession& session) { session.userId = std::move(identifier); });
}

void CrashSdk::AddBreadcrumb(std::string message)
{
    Sdk().ChangeSession([&](CrashSession& session) { session.AddBreadcrumb(std::move(message)); });
}

void CrashSdk::LogMessage(std::string message, Severity severity, std::optional<Properties> properties)
{
    Sdk().ChangeSession(
        [&](CrashSession& session) { session.AddMessage({std::move(message), severity, std::move(properties)}); });
}

void CrashSdk::StartView(std::string name)
{
    Sdk().ChangeSession([&](CrashSession& session) { session.openViews.insert(std::move(name)); });
}

void CrashSdk::EndView(const std::string& name)
{
    Sdk().ChangeSession([&](CrashSession& session) { session.openViews.erase(name); });
}

void CrashSdk::LogException(std::string message, std::string stack)
{
    CrashSdkState& sdk = Sdk();
    // The first exception holds its place until `ReportException` clears it; others that arrive
    // meanwhile are not kept.
    if (sdk.session.exception)
        return;
    // Unlike the exception in the session, this stays set after the report has been made, until
    // `End`.
    sdk.hasLoggedException = true;
    sdk.ChangeSession([&](CrashSession& session) { session.exception = {std::move(message), std::move(stack)}; });
    // Not at once: those who hear of it after us still add to the session.
    MainThread::Post([] { Sdk().ReportException(); });
}

bool CrashSdk::HasLoggedException()
{
    return Sdk().hasLoggedException;
}

void CrashSdk::RemoveLogHook()
{
    Sdk().logHook.Cancel();
}

void CrashSdk::End(bool hasQuit)
{
    if (CrashSdkState& sdk = Sdk(); hasQuit && sdk.file) {
        // Closed first, so that a last exception is written to the disk without a new request
        // being started. The clean exit is marked last, since `ReportException` may hand the file
        // a changed session.
        sdk.outbox->Close();
        sdk.ReportException();
        sdk.file->MarkCleanExit();
    }
    crashSdkState.reset();
}

} // namespace Engine
