/*
 * Feeds hand-written level texts to the loader and checks what comes of them: a sentence that
 * names a fault, or a level that passes. The first test starts from one sound text and breaks it
 * by a single replacement for each case. The second puts class names into the type field and
 * expects that no class foreign to the declared one is made from them.
 */
#include "level/databases/BaseLevelAsset.h"
#include "level/records/LevelChecker.h"
#include "level/records/TimeData.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using KorvaneModules::LevelAssetFramework::BaseLevelAsset;
using KorvaneModules::LevelAssetFramework::LevelFeatureData;
using KorvaneModules::Quarlow::LevelChecker;

TEST(LevelChecker, NamesWhatIsWrongWithALevelFromOutside)
{
    const std::string sound = R"({"sd":{"goals":{"_type_":"goals","g":[{"id":"Apple","ga":3}]},"map":{"_type_":"map"},)"
                              R"("meta":{"_type_":"meta"},"los":{"_type_":"los","objs":[{"id":"Apple"}]},)"
                              R"("time":{"_type_":"time"}},"s":-1})";
    // Check gives an empty optional for a good level; turning that into a word lets good and bad
    // cases share one table.
    const auto check = [](const std::string& json) {
        const auto level = BaseLevelAsset::DeserializeSafely(json);
        return LevelChecker::Check(level.Get()).value_or("sound");
    };
    EXPECT_EQ(check(sound), "sound");
    EXPECT_EQ(check(sound.substr(0, sound.size() / 2)), "the level can't be read");
    EXPECT_EQ(check(""), "one of the records map, meta, los, goals and time is missing");

    // The first copy is there from the start, so a count of 3 appends two more with commas, and a
    // count of 0 still gives one.
    const auto times = [](int count, const std::string& object) {
        std::string objects = object;
        while (--count > 0)
            objects += "," + object;
        return objects;
    };
    // Several rows sit on both sides of a limit. The goal amounts add up with the 3 apples already
    // there: 2147483644 + 3 is the largest int and passes, one more gives 2147483648 and has to be
    // reported without overflowing. 10000 objects pass, 10001 don't. A position of 1e39 doesn't
    // fit a float; 1e30 does and is refused all the same. Twenty patches of radius 100 are refused
    // together, one of 1e6 by itself.
    const struct {
        std::string part;
        std::string replacement;
        std::string fault;
    } cases[] = {
        {R"("_type_":"map")", R"("_type_":"map","w":2000000000)", "map: a side of 2000000000 cells"},
        {R"("_type_":"map")", R"("_type_":"map","w":1)", "map: a side of 1 cells"},
        {R"("_type_":"map")", R"("_type_":"map","h":-2147483648)", "map: a side of -2147483648 cells"},
        {R"("_type_":"map")", R"("_type_":"map","t":[{"x":0,"y":0},{"x":1000000000,"y":1}])", "map: a side of"},
        {R"("_type_":"map")", R"("_type_":"map","t":[)" + times(65'537, "{}") + "]", "map: 65537 cells"},
        {R"("_type_":"map")", R"("_type_":"map","hp":{"x":-0.1,"z":5})", "map: the hole starts where"},
        {R"("_type_":"map")", R"("_type_":"map","hp":{"x":9.9,"y":7,"z":9.9})", "sound"},
        {R"("_type_":"map")", R"("_type_":"map","t":[{},{"x":9,"y":9}],"hp":{"x":5,"z":5})", "map: the hole starts"},
        {R"("_type_":"time")", R"("_type_":"time","t":0)", "time: 0 seconds"},
        {R"("_type_":"time")", R"("_type_":"time","t":-100)", "time: -100 seconds"},
        {R"("g":[)", R"("g":[{"id":"Apple","ga":1},)", "goals: \"Apple\" stands there twice"},
        {R"("g":[)", R"("g":[{"id":"Pear","ga":2147483644},)", "sound"},
        {R"("g":[)", R"("g":[{"id":"Pear","ga":2147483645},)", "goals: 2147483648 things"},
        {R"("g":[{"id":"Apple","ga":3}])", R"("g":null)", "goals: the list is null"},
        {R"("_type_":"meta")", R"("_type_":"meta","t":1)", "sound"},
        {R"({"id":"Apple"})", R"({"id":"Apple","p":{"x":1e39}})", "object \"Apple\": position or rotation"},
        {R"({"id":"Apple"})", R"({"id":"Apple","p":{"x":1e30}})", "object \"Apple\": position or rotation"},
        {R"("_type_":"map")", R"("_type_":"map","hp":{"z":-3e9})", "map: the hole's position"},
        {R"({"id":"Apple"})", times(10'000, "{}"), "sound"},
        {R"({"id":"Apple"})", times(10'001, "{}"), "objects: 10001"},
        {R"({"id":"Apple"})", times(20, R"({"c":[{"_type_":"CirclePatch","cr":100}]})"), "objects: the round ground"},
        {R"({"id":"Apple","ga":3}]},"map":{"_type_":"map"},"meta":{)", R"(]},"map":{"_type_":"map"},"meta":{"t":1,)",
            "goals: a bonus level needs one"},
        {R"({"id":"Apple"})", R"({"id":"Pond","c":[{"_type_":"CirclePatch","cr":1e6}]})",
            "object \"Pond\": a ground patch"},
    };
    for (const auto& [part, replacement, fault] : cases) {
        std::string json = sound;
        // Replaces the first occurrence. If the part isn't in the text, find returns npos and
        // replace throws, so a mistyped row can't pass unnoticed.
        json.replace(json.find(part), part.size(), replacement);
        EXPECT_TRUE(check(json).starts_with(fault)) << replacement.substr(0, 80) << " gave: " << check(json);
    }
}

TEST(LevelChecker, AFileMakesOnlyRegisteredClassesBelowTheDeclaredOne)
{
    for (const std::string key : {"_type_", "$type"}) {
        const auto read = [&](const std::string& type) -> Engine::Ref<LevelFeatureData> {
            try {
                const auto level =
                    BaseLevelAsset::DeserializeSafely(fmt::format(R"({{"sd":{{"time":{{"{}":"{}"}}}}}})", key, type));
                const auto* const record = level ? level->LevelSubDatas.Find("time") : nullptr;
                return record ? *record : nullptr;
            } catch (const std::exception&) {
                // Refusing by an exception counts the same as giving no record.
                return nullptr;
            }
        };
        // The counterpart: a fitting name does work with this key, so the refusals below aren't
        // owed to a malformed text.
        EXPECT_TRUE(Engine::Cast<KorvaneModules::Quarlow::TimeData>(read("time"))) << key;
        for (const char* stranger : {"CirclePatch", "V3", "KorvaneModules.Quarlow.MainWorld", "nothing"}) {
            const Engine::Ref<LevelFeatureData> made = read(stranger);
            const LevelFeatureData* const record = made.Get();
            // A stranger may yield no record or a plain one of the declared class. typeid looks at
            // the object's real class, so any subclass that slipped in would show.
            EXPECT_TRUE(!record || typeid(*record) == typeid(LevelFeatureData)) << key << " " << stranger;
        }
    }
}
