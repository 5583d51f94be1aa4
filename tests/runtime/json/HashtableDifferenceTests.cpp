#include "runtime/json/HashtableDifference.h"
#include "runtime/json/JsonText.h"

#include <gtest/gtest.h>

using Korvane::HashtableDifference;

TEST(HashtableDifference, CollectsWhatToSetAndWhatToUnset)
{
    const struct {
        JsonTable current;
        JsonTable wanted;
        std::string changes; // changed paths, then removed ones
    } cases[] = {
        {{}, {}, "{}{}"},
        {{{"a", 5}}, {{"a", int64_t(5)}}, "{}{}"},
        {{{"a", 5}}, {{"a", "5"}}, "{}{}"},
        {{{"a", 5}}, {{"a", "05"}}, R"({"r.a":"05"}{})"},
        {{{"f", true}}, {{"f", "True"}}, "{}{}"},
        {{{"f", true}}, {{"f", "true"}}, R"({"r.f":"true"}{})"},
        {{{"f", 0.1f}}, {{"f", 0.1}}, "{}{}"},
        {{{"f", double(0.1f)}}, {{"f", 0.1}}, R"({"r.f":0.1}{})"},
        {{{"a", JsonTable{{"b", 1}, {"c", 2}}}}, {{"a", JsonTable{{"b", 1}, {"c", 3}, {"d", 4}}}},
            R"({"r.a.c":3,"r.a.d":4}{})"},
        {{{"a", JsonTable{{"b", 1}}}, {"x", 1}}, {{"a", 7}}, R"({"r.a":7}{"r.x":true})"},
        {{{"a", 7}}, {{"a", JsonTable{{"b", 1}}}}, R"({"r.a":{"b":1}}{})"},
        {{{"a", JsonTable{{"b", 1}}}}, {{"a", JsonTable()}}, R"({}{"r.a.b":true})"},
        {{{"l", JsonList{1, JsonTable{{"a", 1}}}}}, {{"l", JsonList{"1", JsonTable{{"a", 1}}}}}, "{}{}"},
        {{{"l", JsonList{1, 2}}}, {{"l", JsonList{1, 2, 3}}}, R"({"r.l":[1,2,3]}{})"},
        {{{"n", 1}, {"m", nullptr}}, {{"n", nullptr}, {"m", nullptr}}, R"({"r.n":null}{})"},
        {{{"n", nullptr}}, {{"n", ""}}, R"({"r.n":""}{})"},
        {{{"a.b", 1}}, {{"a.b", 2}}, R"({"r.a.b":2}{})"},
    };
    for (const auto& [current, wanted, changes] : cases) {
        JsonTable changed;
        JsonTable removed;
        HashtableDifference::CollectDiffPaths(current, wanted, "r.", changed, removed);
        EXPECT_EQ(toJson(changed) + toJson(removed), changes) << toJson(current) << " to " << toJson(wanted);
        EXPECT_EQ(HashtableDifference::AnyDifference(current, wanted), changes != "{}{}");
    }
}
