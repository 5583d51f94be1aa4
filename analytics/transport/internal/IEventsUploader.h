#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

namespace KorvaneModules::Analytics {

struct SerializedEvent {
    std::string EventName;
    JsonTable EventData;
};

/// Keeps events and delivers them. Whoever runs one of its routines holds it meanwhile.
class IEventsUploader {
public:
    virtual ~IEventsUploader() = default;

    /// Sends what is stored, until all is gone or a collector fails. Ends at once while another run is under way.
    virtual Fibers::Routine UploadEvents() = 0;
    /// Without a wait, unless the first attempt fails.
    virtual Fibers::Routine DoStoreEvent(Ref<SerializedEvent> serializedEvent) = 0;
    /// Back to the collector that this id picks.
    virtual void ResetCollectUrl(const std::string& userId) = 0;
};

/// `UploadEvents` for a fiber that nobody holds.
inline Fibers::Routine UploadRun(Ref<IEventsUploader> uploader)
{
    co_yield uploader->UploadEvents();
}

} // namespace KorvaneModules::Analytics
