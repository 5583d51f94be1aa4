/*
 * Sends crash reports one at a time, each kept in a file until a server has taken or refused it.
 * `letters` is the queue, and its front belongs to the open request. `Advance` heeds the answer,
 * sends the next letter and calls itself again at the end of the frame for as long as there is
 * something to send. A letter that fails leaves the queue, but its file stays for `SendWhatWaits`
 * at a later start.
 */
#include "engine/crash/internal/CrashOutbox.h"

#include "engine/Application.h"
#include "engine/core/Log.h"
#include "engine/crash/internal/CrashSession.h"
#include "engine/net/Network.h"
#include "engine/net/WebRequest.h"
#include "engine/storage/Files.h"

namespace Engine {

namespace {

constexpr const char* ReportEnding = ".report";
constexpr size_t MostWaitingReports = 20;
constexpr double LongestSending = 60.0; // seconds
constexpr int32_t BadRequest = 400;

// Wrapped around the work on a single report, so that a bad file doesn't keep the others from
// being sent.
template <class Work> void WarnIfDiskFails(const Work& work)
try {
    work();
} catch (const FileError& error) {
    Log::Warning("A crash report is passed over: {}", error.what());
}

} // namespace

CrashOutbox::CrashOutbox(std::string folder, std::string configuredAddress)
    : folder(std::move(folder))
    , configuredAddress(std::move(configuredAddress))
{
}

CrashOutbox::~CrashOutbox() = default;

void CrashOutbox::SendWhatWaits()
{
    std::vector<std::string> files; // the oldest first
    if (Files::FolderExists(folder))
        WarnIfDiskFails([&] { files = Files::List(folder, std::string("*") + ReportEnding); });
    for (size_t i = 0; i < files.size(); ++i) {
        WarnIfDiskFails([&] {
            // Of 23 files the first three are deleted: at `i` = 2 there are 21 left, at `i` = 3
            // just 20.
            if (files.size() - i > MostWaitingReports)
                Files::Delete(files[i]);
            else if (Files::Exists(files[i]))
                letters.push_back({files[i], Files::ReadText(files[i])});
        });
    }
    Advance();
}

void CrashOutbox::Add(CrashReport report)
{
    const std::string file = Paths::Combine(folder, fmt::format("{}-{}{}", Clock::UtcTicks(), report.id, ReportEnding));
    try {
        Files::WriteText(file, report.body, Files::Readers::OwnerOnly);
    } catch (const FileError& error) {
        Log::Warning("The crash report is sent without being kept: {}", error.what());
    }
    letters.push_back({file, std::move(report.body)});
    // An open request means that `Advance` is already due at the end of the frame. Calling it here
    // as well would start a second chain of calls.
    if (!request)
        Advance();
}

void CrashOutbox::Close()
{
    // An answer that is already in still counts. Without one the file remains and is sent again at
    // a later start.
    isClosed = true;
    HeedAnswer();
}

void CrashOutbox::Advance()
{
    HeedAnswer();
    if (isClosed || letters.empty())
        return;
    if (!request) {
        std::string address = Network::Locate(configuredAddress, "/crash-reports");
        // Empties only the queue; the files stay on the disk.
        if (address.empty())
            return letters.clear();
        // Only the body is moved out. The letter stays in front because `HeedAnswer` needs its
        // file name.
        request = std::make_unique<WebRequest>(WebMessage{.address = std::move(address),
            .method = "POST",
            .body = std::move(letters.front().body),
            .headers = {{"Content-Type", "application/json"}},
            .sizeLimit = WebMessage::LargestReceipt});
        request->Send();
        sentAt = Clock::RealTime();
    }
    // The weak pointer lets the outbox go before the frame ends; the call then does nothing.
    Application::AtEndOfFrame([self = weak_from_this()] {
        if (const std::shared_ptr<CrashOutbox> outbox = self.lock())
            outbox->Advance();
    });
}

void CrashOutbox::HeedAnswer()
{
    if (!request)
        return;
    const bool isDone = request->IsDone();
    if (!isDone && Clock::RealTime() - sentAt < LongestSending)
        return;
    // What is no report now won't be one at the next start.
    if (isDone && (request->Status() / 100 == 2 || request->Status() == BadRequest))
        WarnIfDiskFails([this] { Files::Delete(letters.front().file); });
    // Done for failures too, so that one report can't hold up the rest. Status 204 has deleted the
    // file above, while 503 or a minute without an answer leaves it.
    letters.pop_front();
    request.reset();
}

} // namespace Engine
