#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/json/IOverrideMethodsContainer.h"
#include "runtime/json/JsonField.h"
#include "runtime/json/JsonSerializer.h"

#include <gmock/gmock.h>
#include <map>

namespace JsonByTypeTests {

using namespace Engine;
using namespace KorvaneModules::JSON;

enum class Wind { North = 1, South = 2 };
void Describe(TypeDescription<Wind>& type)
{
    type.Value(Wind::North, "North").Value(Wind::South, "South");
}

struct Flag {
    int32_t height = 0;
    static void Describe(TypeDescription<Flag>& type) { type.Json<&Flag::height>("h"); }
};

/// Writes a flag as its bare height.
class ShortFlags final : public IOverrideMethodsContainer {
public:
    const ByType<Encoder>& Encoders() const override { return encoders; }
    const ByType<Decoder>& Decoders() const override { return decoders; }

private:
    static JsonValue Write(const AnyRef& flag) { return flag.As<Flag>()->height; }
    static AnyRef Read(const JsonValue& node) { return MakeRef<Flag>(Flag{static_cast<int32_t>(*node.Number())}); }

    const ByType<Encoder> encoders = {{typeid(Flag), &Write}};
    const ByType<Decoder> decoders = {{typeid(Flag), &Read}};
};

class JsonByType : public testing::Test {
protected:
    static void SetUpTestSuite() { Types::AddModule("com.vudaradidave.json-by-type.tests").Add<Wind, Flag>(); }
    ~JsonByType() override
    {
        JsonSerializer::RegisterOverrideEncoders(nullptr);
        JsonSerializer::SetMainThreadId({});
    }
};

TEST_F(JsonByType, ReadsAndWritesTypesThatAreOnlyKnownAtRunTime)
{
    const std::pair<TypeId, std::string> cases[] = {{typeid(Flag), R"({"h":4})"}, {typeid(Wind), "2"},
        {typeid(int64_t), "9007199254740993"}, {typeid(std::string), R"("calm")"}, {typeid(JsonTable), R"({"a":[]})"}};
    for (const auto& [type, text] : cases) {
        const AnyRef object = JsonSerializer::Decode(type, text);
        EXPECT_EQ(object.Type(), type) << text;
        EXPECT_EQ(JsonSerializer::Encode(object), text);
        EXPECT_EQ(JsonSerializer::Encode(JsonSerializer::Decode(type, "null")), "null");
    }
    EXPECT_THROW(JsonSerializer::Decode(typeid(char), "1"), JsonException);
    struct Stranger { };
    EXPECT_THAT([] { JsonSerializer::Encode(AnyRef(MakeRef<Stranger>())); },
        testing::ThrowsMessage<JsonException>(testing::HasSubstr("No encoder found!")));
}

TEST_F(JsonByType, OverridesTakeThePlaceOfTheSerializerForTheWholeValueOnly)
{
    JsonSerializer::RegisterOverrideEncoders(MakeRef<ShortFlags>());
    EXPECT_EQ(JsonSerializer::Encode(Flag{4}), "4");
    EXPECT_EQ(JsonSerializer::Decode<Flag>("7")->height, 7);
    EXPECT_EQ(JsonSerializer::Encode(JsonSerializer::HashtableToObject(typeid(Flag), 8)), "8");
    EXPECT_FALSE(JsonSerializer::Decode<Flag>("null"));
    EXPECT_EQ(JsonSerializer::Encode(std::vector{Flag{4}}), R"([{"h":4}])");

    JsonSerializer::RegisterOverrideEncoders(MakeRef<NullOverrideMethodsContainer>());
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations"
    EXPECT_EQ(toJson(JsonSerializer::SerializeProperty(Flag{4})), R"({"h":4})");
#pragma clang diagnostic pop
}

TEST_F(JsonByType, KeysOfAnyKindAreWrittenAsTextsAndOnlyTextsAreRead)
{
    EXPECT_EQ(toJson(std::map<std::string, std::string>{{"a", "1"}, {"b", "\""}}), R"({"a":"1","b":"\""})");
    EXPECT_EQ(JsonSerializer::Encode(OrderedMap<Wind, bool>{{Wind::South, true}}), R"({"South":true})");

    using ByNumber = OrderedMap<int32_t, bool>;
    const ByNumber byNumber = {{7, true}};
    EXPECT_EQ(JsonText::Write(JsonField::Encode(ValueTypeOf<ByNumber>(), &byNumber)), R"({"7":true})");
    EXPECT_THROW(JsonSerializer::Decode<ByNumber>(R"({"7":true})"), JsonException);
}

TEST_F(JsonByType, TheMainThreadsBufferKeepsNothingOfTheTextBefore)
{
    JsonSerializer::SetMainThreadId(std::this_thread::get_id());
    const std::string first = JsonSerializer::Encode(std::string(100, 'x'));
    EXPECT_EQ(JsonSerializer::Encode(Flag{4}), R"({"h":4})");
    EXPECT_EQ(first.size(), 102u);
}

} // namespace JsonByTypeTests
