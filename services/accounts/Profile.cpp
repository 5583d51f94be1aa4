/*
 * Renders a profile as text, reads one entry of its public data as a typed object, and holds the
 * single object that stands for no profile. The lookup takes its key from the attribute registered
 * for the wanted type.
 */
#include "services/accounts/Profile.h"

#include "engine/types/Types.h"
#include "services/accounts/internal/LogCategories.h"

namespace KorvaneModules::ProfileSynchronization {

std::string IProfile::ToString() const
{
    // One missing part is enough: id "7" with an empty name gives "Invalid profile", while id "7"
    // and name "Ann" give "'Ann (ID: 7)'".
    return Id().empty() || Name().empty() ? "Invalid profile" : "'" + Name() + " (ID: " + Id() + ")'";
}

Engine::AnyRef IProfile::FindPublicData(Engine::TypeId type) const
{
    const Engine::TypeInfo* const info = Engine::Types::Find(type);
    // A type that isn't registered and one without the attribute end alike, with a log entry and a
    // null result.
    if (const auto* const attribute = info ? info->Attribute<PublicDataAttribute>() : nullptr)
        return JsonSerializer::HashtableToObject(type, PublicData()[attribute->Key]);
    KorvaneLogging::Log::Error(
        LogCategory(), [type] { return "Class '" + Engine::TypeName(type) + "' is missing 'PublicData' attribute!"; });
    return nullptr;
}

Profile::Profile(Ref<const ProfileData> profileData)
    : profileData(std::move(profileData))
{
}

const Ref<IProfile>& Profile::Null()
{
    static const Ref<IProfile> null = MakeRef<Profile>(ProfileData::Null());
    return null;
}

} // namespace KorvaneModules::ProfileSynchronization
