#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonSerializer.h"

#include <optional>
#include <string>

namespace KorvaneModules::ProfileSynchronization {

struct AvatarFeatures {
    std::string Frame;

    static const AvatarFeatures& Null();
    static void Describe(TypeDescription<AvatarFeatures>& type);
};

struct Avatar {
    std::string Id;
    /// "game": the id is one of the game's own.
    std::string Type;
    std::optional<JsonTable> Features;
    /// Only of an avatar that has just come from the cloud: it isn't stored.
    std::optional<AvatarFeatures> defaultFeatures;

    const AvatarFeatures& DefaultFeatures() const
    {
        return defaultFeatures ? *defaultFeatures : AvatarFeatures::Null();
    }
    /// None without features.
    template <class T> Ref<T> GetAvatarFeatures() const
    {
        return Features ? JsonSerializer::HashtableToObject<T>(*Features) : nullptr;
    }

    static const Avatar& Null();
    static void Describe(TypeDescription<Avatar>& type);
};

/// A profile as it is stored.
struct ProfileData {
    /// From the web service. Empty: this is no profile.
    std::string Id;
    std::string Name;
    ProfileSynchronization::Avatar Avatar = ProfileSynchronization::Avatar::Null();
    std::string Country;
    std::string UserId;
    std::string DeviceId;
    /// What other players may see.
    JsonTable PublicData;
    std::string LastActiveAt;

    static const Ref<const ProfileData>& Null();
    static void Describe(TypeDescription<ProfileData>& type);
};

/// Class attribute of a record that stands in the public data.
struct PublicDataAttribute {
    std::string Key;
};

} // namespace KorvaneModules::ProfileSynchronization
