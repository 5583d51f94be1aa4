/*
 * Plays whole runs of accounts on devices against a test service and checks when a profile is
 * made, kept, replaced or dropped. A device's state is kept by name while the service lives, so a
 * test closes a scope to end one run and opens the same name again to go on from what `Save`
 * wrote. Orders spoil single answers, and passes are run whole or held at a request while the
 * profile changes.
 */
#include "engine/resources/Resources.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/accounts/DefaultProfileData.h"
#include "tests/services/accounts/PlayersDevice.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using ProfileSynchronization::Avatar;
using ProfileSynchronization::IProfile;
using ProfileSynchronization::Profile;
using ProfileSynchronization::ProfileRequestResult;
using testing::ElementsAre;
using testing::EndsWith;
using testing::FieldsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::MatchesRegex;
using testing::SizeIs;

namespace {

// Reads what `TrophyCase` writes: the attribute names the key "trophies" in the public data, and
// "count" is looked up beneath it.
struct ShownTrophies {
    int32_t Count = 0;

    static void Describe(TypeDescription<ShownTrophies>& type)
    {
        type.Attribute(ProfileSynchronization::PublicDataAttribute{"trophies"}).Json<&ShownTrophies::Count>("count");
    }
};

struct TrophyCase final : ProfileSynchronization::IPublicDataCreator {
    JsonTable Create() override { return {{"trophies", JsonTable{{"count", 3}}}}; }
};

// Creates the profile if there is none yet and updates it otherwise. With the default features,
// two calls differ in the name alone.
ProfileRequestResult Rename(
    PlayersDevice& device, const std::string& name, const JsonTable& avatarFeatures = {{"frame", "gold"}})
{
    const Avatar avatar{"melon", "game", avatarFeatures};
    return device.Await<ProfileRequestResult>(
        [&](const auto& box) { return device.account->SetProfileInformation(name, avatar, box); });
}

} // namespace

TEST(Profiles, AreMadeOnceAndRestoredOnTheSecondDevice)
{
    const TestService service;
    std::string made;
    {
        PlayersDevice phone(service, "phone");
        EXPECT_EQ(hashtableFromJson(
                      KorvanePrefs::PlayerPrefsSignedString("ProfileSynchronization", "localProfileStorage").Load()),
            hashtableFromJson(R"({"_id": "", "name": "", "avatar": {"_id": "", "type": "", "features": {}},
                "country": "", "userId": "", "deviceId": "", "publicData": {}, "lastActiveAt": ""})"));
        phone.LogIn("ann");
        made = phone.EnsureProfile()->ToString();
        EXPECT_THAT(made, MatchesRegex("'[A-Za-z]+ \\(ID: [0-9a-f]+\\)'"));
        EXPECT_EQ(phone.EnsureProfile()->ToString(), made);
        EXPECT_EQ(phone.account->GetProfile()->GetAvatar().Type, "game");
        EXPECT_EQ(phone.Logged("profileCreated"), 1);
    }
    // Another name means a device with nothing stored, so an equal profile must have come from the
    // service.
    PlayersDevice tablet(service, "tablet");
    tablet.LogIn("ann");
    EXPECT_EQ(tablet.EnsureProfile()->ToString(), made);
    EXPECT_THAT(service.Log("/profile/v1/create"), SizeIs(1));
    EXPECT_EQ(Profile::Null()->ToString(), "Invalid profile");
}

TEST(Profiles, AreCreatedOnlyAfterASuccessfulGetWithoutOne)
{
    const TestService service;
    std::string id;
    {
        PlayersDevice phone(service, "phone");
        // A get without an answer must not pass for the answer that there is no profile, or a
        // second one might be created.
        service.Order("/profile mute --times 1");
        EXPECT_EQ(phone.EnsureProfile(), Profile::Null());
        EXPECT_THAT(service.Log("/profile/v1/create"), IsEmpty());
        id = Rename(phone, "Ann").Profile->Id();
        phone.Save();
    }
    PlayersDevice phone(service, "phone");
    // Spoils the get of a run that starts with a saved profile: that one stays, and the count of
    // creates remains 1.
    service.Order("/profile mute --times 1");
    phone.Pass();
    EXPECT_EQ(phone.account->GetProfile()->Id(), id);
    EXPECT_THAT(service.Log("/profile/v1/create"), SizeIs(1));

    phone.LogIn("ann"); // who has none at the service
    // The new account gets a profile with an id of its own, but with the name and avatar that the
    // device had.
    EXPECT_NE(phone.account->GetProfile()->Id(), id);
    EXPECT_EQ(phone.account->GetProfile()->Name(), "Ann");
    EXPECT_EQ(phone.account->GetProfile()->GetAvatar().DefaultFeatures().Frame, "gold");
}

TEST(Profiles, MayHaveAvatarFeaturesOfAClassThatTheGameDoesntKnow)
{
    const TestService service;
    PlayersDevice phone(service, "phone");
    const JsonTable features = {{"_type_", "hologram"}, {"frame", "gold"}};
    const auto profile = Rename(phone, "Ann", features).Profile;
    EXPECT_EQ(profile->Name(), "Ann");
    // The table is kept whole, unknown class included, but it isn't read as default features: its
    // "frame" is "gold", and `DefaultFeatures` still gives an empty one.
    EXPECT_EQ(profile->GetAvatar().Features, features);
    EXPECT_EQ(profile->GetAvatar().DefaultFeatures().Frame, "");
}

TEST(Profiles, ASuccessWithoutOneLeavesTheCachesAndLogsNoEvent)
{
    const TestService service;
    PlayersDevice phone(service, "phone");
    for (const char* const name : {"Ann", "Annie"}) { // One is created, one updated.
        const Ref<IProfile> before = phone.account->GetProfile();
        // Answers with code 0 but no profile. The caller gets the null profile, and the two
        // attempts called "Odd" add nothing to the events counted below.
        service.Order("/profile code 0 --times 1");
        EXPECT_THAT(Rename(phone, "Odd"), FieldsAre(Profile::Null(), 0, ""));
        EXPECT_EQ(phone.account->GetProfile(), before);
        EXPECT_EQ(Rename(phone, name).Profile->Name(), name);
    }
    EXPECT_EQ(phone.Logged("profileCreated"), 1);
    EXPECT_EQ(phone.Logged("profileEdited"), 1);
}

TEST(Profiles, AreNotBroughtBackByAPassAfterALogout)
{
    const TestService service;
    {
        PlayersDevice phone(service, "phone");
        phone.LogIn("ann");
        Rename(phone, "Ann");
        phone.Save();
    }
    PlayersDevice phone(service, "phone");
    // Before the pass has read the answer, before it has read that to a change, and before its delivery.
    for (const std::string path : {"/profile/v1/get", "/profile/v1/update", "/user-settings"}) {
        SCOPED_TRACE(path);
        ASSERT_TRUE(phone.account->HasValidProfile());
        // A pass sends an update when the public data has changed. Without this there would be no
        // such request to hold at.
        if (path == "/profile/v1/update")
            phone.publicData->RegisterDataCreator(MakeRef<TrophyCase>());
        phone.lifeCycle->ApplicationWillEnterForeground().Raise();
        // The answer has come but hasn't been read, so the logout falls between the two.
        const auto held = phone.HoldAt(path, phone.PassRoutine());
        phone.LogOut();
        phone.Resume(*held);
        phone.Deliver();
        EXPECT_FALSE(phone.account->HasValidProfile());
        phone.LogIn("ann");
    }
}

TEST(Profiles, KeepANameThatWasGivenWhileAPassStoodStill)
{
    const TestService service;
    {
        PlayersDevice phone(service, "phone");
        Rename(phone, "Ann");
        phone.Save();
    }
    PlayersDevice phone(service, "phone");
    // The answer to this get still says "Ann". When it is read, it is older than what the device
    // knows and must not win.
    const auto held = phone.HoldAt("/profile/v1/get", phone.PassRoutine());
    Rename(phone, "Annie");
    phone.Resume(*held);
    phone.Deliver();
    EXPECT_EQ(phone.account->GetProfile()->Name(), "Annie");

    // The same one step later: the pass has ended, but what it has to deliver dates from before
    // "Anna".
    phone.Run(phone.PassRoutine());
    Rename(phone, "Anna");
    phone.Deliver();
    EXPECT_EQ(phone.account->GetProfile()->Name(), "Anna");
}

TEST(Profiles, AreNotMadeOfEmptyLists)
{
    using ProfileSynchronization::DefaultProfileData;
    const TestService service;
    // Each round empties one of the two lists, as a new profile needs an entry from both.
    for (const auto list : {&DefaultProfileData::defaultProfileNames, &DefaultProfileData::defaultProfileAvatarIds}) {
        PlayersDevice phone(service, "phone");
        (*Engine::Resources::Load<DefaultProfileData>("DefaultProfileData").*list).clear();
        EXPECT_EQ(phone.EnsureProfile(), Profile::Null());
    }
    EXPECT_THAT(service.Log("/profile/v1/create"), IsEmpty());
}

TEST(Profiles, ThePassSendsThePublicDataAloneAndOnlyWhenItHasChanged)
{
    const TestService service;
    PlayersDevice phone(service, "phone");
    if (!Engine::Types::Find(typeid(ShownTrophies)))
        Engine::Types::AddModule("com.vudaradidave.profile-tests").Add<ShownTrophies>();
    Rename(phone, "Ann");
    phone.Pass();
    EXPECT_EQ(phone.account->GetProfile()->GetPublicData<ShownTrophies>(), nullptr);

    phone.publicData->RegisterDataCreator(MakeRef<TrophyCase>());
    phone.Pass();
    phone.Pass();
    // Of three passes one shows up here: the first had no creator, and the third found the same
    // table that the second had sent.
    EXPECT_THAT(service.Log("/profile"), ElementsAre(HasSubstr("/create"), EndsWith("Ann: publicData -> 0")));
    EXPECT_EQ(phone.account->GetProfile()->GetPublicData<ShownTrophies>()->Count, 3);
    // `Avatar` has no such attribute, which gives null and the one line in the log. The null for
    // `ShownTrophies` above added none.
    EXPECT_EQ(phone.account->GetProfile()->GetPublicData<Avatar>(), nullptr);
    EXPECT_THAT(phone.log.Lines("is missing 'PublicData' attribute!"), SizeIs(1));
}
