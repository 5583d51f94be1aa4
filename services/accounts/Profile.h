#pragma once

#include "services/accounts/ProfileData.h"

namespace KorvaneModules::ProfileSynchronization {

/// The player as others see them. It can only be read: a change makes a new one.
class IProfile {
public:
    virtual ~IProfile() = default;

    const std::string& Id() const { return GetProfileData()->Id; }
    const std::string& Name() const { return GetProfileData()->Name; }
    const Avatar& GetAvatar() const { return GetProfileData()->Avatar; }
    const std::string& Country() const { return GetProfileData()->Country; }
    const JsonTable& PublicData() const { return GetProfileData()->PublicData; }
    const std::string& UserId() const { return GetProfileData()->UserId; }
    const std::string& DeviceId() const { return GetProfileData()->DeviceId; }
    virtual const Ref<const ProfileData>& GetProfileData() const = 0;

    /// By the key of T's `PublicDataAttribute`. None when there is no such entry, or T has no such attribute.
    template <class T> Ref<T> GetPublicData() const { return FindPublicData(typeid(T)).template As<T>(); }
    std::string ToString() const;

private:
    Engine::AnyRef FindPublicData(Engine::TypeId type) const;
};

class Profile final : public IProfile {
public:
    explicit Profile(Ref<const ProfileData> profileData);

    /// "No profile" is always this one object.
    static const Ref<IProfile>& Null();

    const Ref<const ProfileData>& GetProfileData() const override { return profileData; }

private:
    const Ref<const ProfileData> profileData;
};

struct ProfileRequestResult {
    /// `Profile::Null` unless the answer has brought one, also after a success.
    Ref<IProfile> Profile = ProfileSynchronization::Profile::Null();
    int32_t ReturnCode = 0;
    std::string ErrorInfo;

    bool WasSuccessful() const { return ReturnCode >= 0; }
};

} // namespace KorvaneModules::ProfileSynchronization
