#pragma once

namespace Client {

/// Says that one entry of the collection event has given way to the next. It has no rewards, so it is no
/// `IVisualReminder` and can't be queued.
struct CollectionEventTimeUpVisualReminder {
    int PreviousEventEntryIndex = 0;
    int CurrentEventEntryIndex = 0;
};

} // namespace Client
