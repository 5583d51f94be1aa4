#pragma once

#include "foundation/EngineNames.h"

namespace Korvane {

using Engine::Event;
using Engine::Ref;

/// A part of the player's state that follows the player from device to device.
class IPersistableStateBase {
public:
    virtual ~IPersistableStateBase() = default;
};

/// T is the class itself.
template <class T> class IPersistableState : public IPersistableStateBase {
public:
    /// Takes over what a cloud copy knows better. `newest` was just downloaded; `last` is what the cloud held before,
    /// or none.
    virtual void MergeFromOther(const T& newest, const Ref<T>& last) = 0;
};

/// The player's settings: one living object for each provider class, read and changed in place, then marked for saving.
/// Objects may be replaced by newer ones at any time: ask again instead of keeping one.
class IUserSettings {
public:
    virtual ~IUserSettings() = default;

    virtual Event<>& SettingsSynced() = 0;
    virtual Event<>& SettingsSaved() = 0;
    /// None, and a line in the log, for a class that is no provider.
    template <class T> Ref<T> GetSettings() { return FindSettings(typeid(T)).template As<T>(); }
    /// At the end of the frame.
    virtual void SaveLocalSettings() = 0;

protected:
    virtual Engine::AnyRef FindSettings(Engine::TypeId type) = 0;
};

} // namespace Korvane
