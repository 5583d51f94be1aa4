#pragma once

#include <string>

namespace Client {

/// What levels and views know of the collection event.
class ICollectionEventInfo {
public:
    virtual ~ICollectionEventInfo() = default;

    /// The panel may open: the player is beyond the unlock level of the configuration of this moment.
    virtual bool IsUnlocked() const = 0;
    /// Once true, it stays so for the run.
    virtual bool IsEventActive() const = 0;
    /// The special item of the running entry; empty before the first.
    virtual const std::string& ElementPrefabId() const = 0;
    /// How many of it drop into a level.
    virtual int AmountToSpawn() const = 0;
};

} // namespace Client
