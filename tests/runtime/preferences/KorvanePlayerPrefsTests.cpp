/*
 * Covers how preferences are named, signed and stored, up to whole records kept as JSON. Values
 * lie under a digest of their name, and signed ones end in a signature over text and name, so a
 * changed or moved entry is refused and the caller's default returned. Several tests therefore go
 * around the package and write to `Preferences` directly, then read through `KorvanePlayerPrefs`.
 * Others restart the host or kill a real process to see what the disk holds.
 */
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/testing/TestHost.h"
#include "engine/text/Text.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/constants/Constants.h"
#include "runtime/preferences/HmacHasher.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "runtime/preferences/LocalStorageObject.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

#include <csignal>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace KorvaneModules::KorvanePrefs;
using Engine::MakeRef;
using Engine::Preferences;
using Engine::TestHost;

namespace PreferencesTests {

// `Unstored` is left out of `Describe`, so it never reaches the JSON and comes back as its
// default.
struct Score {
    int32_t Points = 7;
    std::string Name = "nobody";
    int32_t Unstored = 1;
    static void Describe(Engine::TypeDescription<Score>& type)
    {
        type.Json<&Score::Points>("points").Json<&Score::Name>("name");
    }
};

} // namespace PreferencesTests

using PreferencesTests::Score;

class StoredState : public testing::Test {
protected:
    static void SetUpTestSuite() { Engine::Types::AddModule("com.vudaradidave.prefs.tests").Add<Score>(); }

    static std::string& Replace(std::string& text, size_t place, char character)
    {
        text[place] = character;
        return text;
    }
};

TEST_F(StoredState, IsKeptUnderTheDigestOfItsName)
{
    const TestHost host;
    KorvanePlayerPrefs::SetString("ConfigurationLastStoredBundleVersion", "1.2");
    // The literal pins the digest down: if `HashName` gave another result, entries stored so far
    // would no longer be found.
    EXPECT_EQ(Preferences::GetText("ee5e584949f341bdf812d1efacb6f7c3"), "1.2");

    KorvanePlayerPrefs::SetBool("flag", true);
    EXPECT_TRUE(KorvanePlayerPrefs::GetBool("flag"));
    // An int other than 0 or 1 reads as false even if the default is true; the default is for
    // absent keys.
    KorvanePlayerPrefs::SetInt("flag", 2);
    EXPECT_FALSE(KorvanePlayerPrefs::GetBool("flag", true));
    EXPECT_TRUE(KorvanePlayerPrefs::GetBool("absent", true));
}

TEST_F(StoredState, ChangingOneCharacterOfASignedTextDropsIt)
{
    TestHost host;
    host.ExpectError("wrong signature");
    const std::string key = KorvanePlayerPrefs::HashName("wallet");
    KorvanePlayerPrefs::SetSecuredString("wallet", R"({"coins":5})");
    EXPECT_EQ(KorvanePlayerPrefs::GetSecuredString("wallet"), R"({"coins":5})");
    const std::string stored = Preferences::GetText(key);

    // A refused entry is deleted, so each round writes a fresh copy with one character changed. A
    // '6' becomes '7' and anything else '6', which guarantees a change and keeps a hex digit of
    // the signature a hex digit.
    for (size_t place = 0; place < stored.size(); ++place) {
        std::string changed = stored;
        Preferences::SetText(key, Replace(changed, place, stored[place] == '6' ? '7' : '6'));
        EXPECT_EQ(KorvanePlayerPrefs::GetSecuredString("wallet", "default"), "default") << place;
        EXPECT_FALSE(KorvanePlayerPrefs::HasKey("wallet")) << place;
    }
}

TEST_F(StoredState, OfAnotherBuildIsKeptWholeOnceARunBeforeAnyOfItIsDropped)
{
    TestHost host;
    host.ExpectError("wrong signature", 2);
    const std::string keys[] = {KorvanePlayerPrefs::HashName("album"), KorvanePlayerPrefs::HashName("wallet")};
    // Shaped like a signed text: four characters, then 64 in the place of the signature.
    const std::string foreign = std::string("full") + std::string(64, '0');
    for (int run = 1; run <= 2; ++run) {
        for (const std::string& key : keys)
            Preferences::SetText(key, foreign);
        host.QuitAndRestart();
        for (const char* name : {"album", "wallet"})
            EXPECT_EQ(KorvanePlayerPrefs::GetSignedString(name, "new"), "new");
        // Two entries are refused in each run but only one copy of the whole file is added, so the
        // number of copies equals the number of runs.
        EXPECT_EQ(Engine::Files::List(host.Home(), "preferences.foreign-*").size(), static_cast<size_t>(run));
    }

    // Put back as docs/bundles.md says, it is there for the build that has signed it.
    using Engine::Files;
    Files::WriteText(host.Home() + "/preferences", Files::ReadText(host.Home() + "/preferences.foreign-1"));
    Files::Delete(host.Home() + "/preferences.copy");
    // A kill and not a quit, since a quit could write the preferences in memory over the file just
    // put back.
    host.KillAndRestart();
    for (const std::string& key : keys)
        EXPECT_EQ(Preferences::GetText(key), foreign);
}

TEST_F(StoredState, OnlyTheRightSignatureInLowerCaseCounts)
{
    TestHost host;
    host.ExpectError("wrong signature");
    const std::string key = KorvanePlayerPrefs::HashName("a");
    // With an empty text, the stored entry is nothing but the signature, 64 characters long.
    KorvanePlayerPrefs::SetSecuredString("a", "");
    std::string signature = Preferences::GetText(key);
    ASSERT_EQ(signature.size(), 64u);
    EXPECT_EQ(KorvanePlayerPrefs::GetSecuredString("a", "default"), "");

    // The same signature under another name fails, because the name is signed along with the text.
    Preferences::SetText(KorvanePlayerPrefs::HashName("b"), signature);
    EXPECT_EQ(KorvanePlayerPrefs::GetSecuredString("b", "default"), "default");

    for (char& digit : signature)
        digit = static_cast<char>(std::toupper(digit));
    Preferences::SetText(key, signature);
    EXPECT_EQ(KorvanePlayerPrefs::GetSecuredString("a", "default"), "default");

    Preferences::SetText(key, signature.substr(1)); // Too short to be signed: somebody else's, so it stays.
    EXPECT_EQ(KorvanePlayerPrefs::GetSecuredString("a", "default"), "default");
    EXPECT_TRUE(KorvanePlayerPrefs::HasKey("a"));

    // 40 characters but 80 bytes in UTF-8: the length is counted in characters, so this is still
    // shorter than 64 and taken as unsigned, though its bytes would suffice.
    Preferences::SetText(key, Engine::Text::FromUtf16(std::u16string(40, u'é'))); // 80 bytes
    EXPECT_EQ(KorvanePlayerPrefs::GetSecuredString("a", "default"), "default");
    EXPECT_TRUE(KorvanePlayerPrefs::HasKey("a"));
}

TEST_F(StoredState, ACharacterCutInTwoByTheSigningIsSignedAsTwoReplacements)
{
    // One unit short of the buffer, so the first half of the surrogate pair is the last unit in it
    // and the second half opens the next. Each half is then encoded alone and becomes U+FFFD. With
    // one more 'x' the pair starts the next buffer undivided, and the hashes differ.
    const std::string filler(HmacHasher::BUFFER_SIZE - 1, 'x');
    const std::string secret = "secret";
    EXPECT_EQ(HmacHasher::CreateHash(filler + "\U0001F600", "n", secret),
        HmacHasher::CreateHash(filler + "\uFFFD\uFFFD", "n", secret));
    EXPECT_NE(HmacHasher::CreateHash("x" + filler + "\U0001F600", "n", secret),
        HmacHasher::CreateHash("x" + filler + "\uFFFD\uFFFD", "n", secret));
    // The published HMAC-SHA256 example, split in two: text and name are joined with nothing
    // between them, and the secret is the key.
    EXPECT_EQ(HmacHasher::CreateHash("The quick brown fox ", "jumps over the lazy dog", "key"),
        "f7bc83f430538424b13298e6aa6fb143ef4d59a14946175997479dbc2d1a3cd8");
}

TEST_F(StoredState, AfterAnImmediateSaveEvenAKilledProcessKeepsIt)
{
    TestHost::Options options;
    options.home = testing::TempDir() + "/KilledAfterSave";
    // SIGKILL can't be caught, so no destructor or exit handler of the child gets to save
    // anything, and the child never runs the checks below.
    const pid_t child = fork();
    if (child == 0) {
        const TestHost host(options);
        KorvanePlayerPrefs::SetSecuredString("wallet", "full");
        KorvanePlayerPrefs::SaveImmediate();
        // Set after the immediate save and thus only in memory; the parent must find "full".
        KorvanePlayerPrefs::SetSecuredString("wallet", "too late");
        kill(getpid(), SIGKILL);
    }
    int status = 0;
    ASSERT_EQ(waitpid(child, &status, 0), child);
    // Makes sure that the child died from the signal; a normal exit might have saved on its way
    // out.
    ASSERT_TRUE(WIFSIGNALED(status));

    const TestHost host(options);
    EXPECT_EQ(KorvanePlayerPrefs::GetSecuredString("wallet"), "full");
}

TEST_F(StoredState, ARecordComesBackAndStartsAnewWithoutOne)
{
    const TestHost host;
    // The two parts of the name are simply joined, so "Ab" with "c" and "A" with "bc" both mean
    // "Abc".
    LocalStorageJSONObject<Score> scores(MakeRef<PlayerPrefsSignedString>("Ab", "c"));
    EXPECT_FALSE(scores.Exists());
    EXPECT_EQ(scores.Load()->Points, 7);

    scores.Save({12, "\u00e9", 99});
    EXPECT_EQ(scores.Load()->Points, 12);
    EXPECT_EQ(scores.Load()->Name, "\u00e9");
    EXPECT_EQ(scores.Load()->Unstored, 1);
    EXPECT_TRUE(PlayerPrefsSignedString("A", "bc").Exists()); // The same entry.

    scores.Delete();
    EXPECT_FALSE(scores.Exists());
}

TEST_F(StoredState, ARecordOfAnotherVersionStartsAnewAndStaysUntilTheNextSave)
{
    const TestHost host;
    const auto text = MakeRef<PlayerPrefsSignedString>("", "score");
    LocalStorageJSONObject<Score> scores(text);
    // A value of the wrong type, a malformed number and a malformed escape. All three are saved
    // with a valid signature, so it is the record that rejects them: `Load` gives the defaults
    // with one warning each and leaves the text in place.
    for (const char* stored : {R"({"points":true})", R"({"points":1-2})", R"({"name":"\uXXXX"})"}) {
        text->Save(stored);
        EXPECT_EQ(scores.Load()->Points, 7) << stored;
        EXPECT_EQ(text->Load(), stored);
    }
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 3u);
}
