#pragma once

#include "engine/core/Log.h"
#include "engine/core/Ref.h"
#include "runtime/json/JsonSerializer.h"
#include "runtime/preferences/ILocalStorageString.h"

namespace KorvaneModules::KorvanePrefs {

/// The place of one stored record. Packages hold one for each record that survives the process.
template <class T> class ILocalStorageObject {
public:
    virtual ~ILocalStorageObject() = default;

    virtual void Save(const T& data) = 0;
    virtual bool Exists() = 0;
    /// Never none: without a readable record a new one.
    virtual Engine::Ref<T> Load() = 0;
    virtual void Delete() = 0;
};

/// Keeps a record as JSON.
template <class T> class LocalStorageJSONObject final : public ILocalStorageObject<T> {
public:
    explicit LocalStorageJSONObject(Engine::Ref<ILocalStorageString> localStorageString)
        : localStorageString(std::move(localStorageString))
    {
    }

    void Save(const T& data) override { localStorageString->Save(JsonSerializer::Encode(data)); }
    bool Exists() override { return localStorageString->Exists(); }
    Engine::Ref<T> Load() override
    {
        try {
            if (Engine::Ref<T> stored = JsonSerializer::Decode<T>(localStorageString->Load()))
                return stored;
        } catch (const JSON::DataError& error) {
            // Another version of the game wrote it. It stays until the next save: that version may come back.
            Engine::Log::Warning(
                "A stored {} can't be read and starts anew: {}", Engine::TypeName(typeid(T)), error.what());
        }
        return Engine::MakeRef<T>();
    }
    void Delete() override { localStorageString->Delete(); }

private:
    Engine::Ref<ILocalStorageString> localStorageString;
};

} // namespace KorvaneModules::KorvanePrefs
