/*
 * Stores events in pools on disk and sends each pool as one request to the active collector.
 * UploadEvents steps UploadPools as a fiber of its own, so a file error ends the run without
 * reaching the caller. DoStoreEvent retries by reopening the store, but first waits for a running
 * upload, which works on the same store. Delivered pools are removed, while a failover frees the
 * pool and ends the run, so that a later run can send it to the next collector.
 */
#include "analytics/transport/internal/EventsUploader.h"

#include "analytics/events/internal/LogCategory.h"
#include "analytics/events/internal/Trouble.h"
#include "analytics/transport/internal/UploadRequest.h"
#include "engine/storage/Files.h"
#include "fibers/Fiber.h"
#include "foundation/logging/Log.h"
#include "runtime/json/JsonText.h"

#include <fmt/format.h>

namespace KorvaneModules::Analytics {

using EventStorage::EventsStore;
using KorvaneAnalyticsModule::LogCategory;
using KorvaneAnalyticsModule::Trouble;
using KorvaneLogging::Log;

namespace {

constexpr const char* CollectPath = "/collect/v6/";
constexpr size_t MaxPools = 1000;
constexpr int MaxStoreAttempts = 10;

size_t CountEvents(std::string_view poolText)
{
    // An estimate for the log only: {"a":1},{"b":2}, has one match and gives 2, but neighbouring
    // objects in a nested list match as well.
    size_t count = 1;
    for (size_t place = poolText.find("},{"); place != std::string_view::npos; place = poolText.find("},{", place + 1))
        ++count;
    return count;
}

/// False when it has ended, by itself or over its files.
bool StepUpload(Fibers::Fiber& upload)
try {
    upload.Step();
    return !upload.IsTerminated();
} catch (const Engine::FileError& error) {
    // Errors that a fresh store may cure end the run unreported; DoStoreEvent reopens the store
    // when storing fails in the same way.
    if (!EventsStore::IsStorageException(error))
        Trouble::Report(Trouble::Kind::Storage, error.what());
    return false;
}

} // namespace

// The parameters have been moved from, so collectors reads the members, which must be declared
// before it.
EventsUploader::EventsUploader(Sender sender, CollectorEnvironment environment, Device device)
    : sender(std::move(sender))
    , environment(std::move(environment))
    , device(device)
    , collectors(this->sender.application.UserId, this->environment.collectors)
{
    Log::Info(LogCategory::Instance(), [this] {
        return fmt::format("EventsUploader - environment={}, appId={}, userId={}", this->environment.name,
            this->sender.application.AppId, this->sender.application.UserId);
    });
    try {
        // Opened early, so pools of earlier runs can be uploaded before a new event is stored. On
        // failure the store stays absent, and UploadEvents does nothing until storing an event
        // opens it.
        Store();
    } catch (const Engine::FileError& error) {
        Trouble::Report(Trouble::Kind::Storage, error.what());
    }
}

Fibers::Routine EventsUploader::UploadEvents()
{
    if (uploadEventsInProgress || !persistedEvents || IsGateClosed())
        co_return;
    // Set before the first yield, so a second call can't start another run, and DoStoreEvent won't
    // replace the store under this one.
    uploadEventsInProgress = true;
    co_yield Fibers::Fiber::OnExit([this] { uploadEventsInProgress = false; });

    Fibers::Fiber upload(UploadPools(), Fibers::FiberBucket::Manual); // Its errors can be caught.
    while (StepUpload(upload))
        co_yield Fibers::NextFrame;
}

Fibers::Routine EventsUploader::DoStoreEvent(Ref<SerializedEvent> serializedEvent)
{
    const std::string eventData = JsonText::Write(serializedEvent->EventData);
    // StoreOrDrop returns true on the tenth attempt whatever happens, so the loop ends and a
    // failing event is dropped.
    for (int attempt = 1; !StoreOrDrop(eventData, attempt == MaxStoreAttempts); ++attempt) {
        co_yield Fibers::NextFrame;
        while (uploadEventsInProgress) // A run must not lose its store.
            co_yield Fibers::NextFrame;
        persistedEvents.reset();
    }
}

void EventsUploader::ResetCollectUrl(const std::string& userId)
{
    // A new balancer starts at the collector that this id picks and forgets earlier failovers.
    collectors = {userId, environment.collectors};
}

EventsStore& EventsUploader::Store()
{
    if (!persistedEvents) {
        // The folder separates environments and device kinds, so their events don't share a pool.
        // Renaming a part would leave stored events behind in the old folder.
        const char* const name = device == Device::Registered ? "PersistedEvents" : "PersistedUnregisteredDeviceEvents";
        persistedEvents.emplace(fmt::format("KorvaneAnalytics/{}/{}", environment.name, name), MaxPools);
    }
    return *persistedEvents;
}

bool EventsUploader::StoreOrDrop(const std::string& eventData, bool isLastAttempt)
try {
    // Opening the store may throw as well, and is handled like a failed write.
    Store().AddEvent(eventData);
    return true;
} catch (const Engine::FileError& error) {
    if (EventsStore::IsStorageException(error) && !isLastAttempt)
        return false;
    Trouble::Report(Trouble::Kind::Storage, error.what());
    return true;
}

Fibers::Routine EventsUploader::UploadPools()
{
    // A pool that is passed over or refused stays locked, so the loop doesn't meet it twice.
    while (const Ref<EventStorage::EventsPool> pool = Store().LockNextReadableEventsPool()) {
        if (undeletedPools.contains(pool->Filepath()))
            continue;
        const auto read = MakeRef<EventStorage::EventsReadResult>("", pool);
        co_yield pool->ReadTextAsync(read);
        if (read->Data.empty())
            continue; // Its first event couldn't be written.

        UploadRequest request = RequestFor(read->Data);
        co_yield request.Run();
        const int32_t code = ReturnCodeOf(request);
        if (UploadRequest::IsFailover(code)) {
            collectors.FailoverToNextCollector();
            Store().UnlockPool(pool);
            co_return;
        }
        if (code == 0) // One that is refused stays locked, and so waits for the next start.
            RemoveDelivered(pool);
    }
}

void EventsUploader::RemoveDelivered(const Ref<EventStorage::EventsPool>& pool)
try {
    Store().RemovePool(pool);
} catch (const Engine::FileError& error) {
    // Reopening the store forgets its locks, so the path is remembered here; otherwise a delivered
    // pool whose file remains would be sent again.
    undeletedPools.insert(pool->Filepath());
    Trouble::Report(Trouble::Kind::Storage, error.what());
}

UploadRequest EventsUploader::RequestFor(const std::string& poolText) const
{
    Log::Info(LogCategory::Instance(), [&] {
        return fmt::format(
            "KorvaneAnalytics/EventStore/UploadEvents - environment={}, eventsToUpload.Length={}, number of events={}",
            environment.name, poolText.size(), CountEvents(poolText));
    });
    std::string body = R"({"eventList":)" + EventsStore::ConvertToJsonList(poolText) + "}";
    // Made from the finished body, which therefore mustn't change between here and the request.
    Engine::WebHeaders headers = sender.HeadersFor(body);
    headers.emplace_back(
        Sender::InstallIdHeader, device == Device::Registered ? sender.installId->Get().value_or("") : "UNKNOWN");
    return {collectors.ActiveCollector() + CollectPath + sender.application.AppId, std::move(headers), std::move(body)};
}

int32_t EventsUploader::ReturnCodeOf(const UploadRequest& request) const
{
    // A timeout and a reported error both give NoResponse; InvalidResponse is left for an answer
    // that has no code.
    if (request.HasTimedOut() || !request.GetErrorMessage().empty()) {
        Log::Warning(LogCategory::Instance(), [&] {
            return fmt::format(
                "KorvaneAnalytics/EventStore/UploadEventsInternal - No response. environment={}, Error={}",
                environment.name, request.HasTimedOut() ? "Timed out" : request.GetErrorMessage());
        });
        return UploadRequest::NoResponse;
    }
    Log::Info(LogCategory::Instance(), [&] {
        return fmt::format("KorvaneAnalytics/EventStore/UploadEventsInternal - environment={}, Response={}",
            environment.name, request.ResponseBody());
    });
    return request.ResponseCode().value_or(UploadRequest::InvalidResponse);
}

} // namespace KorvaneModules::Analytics
