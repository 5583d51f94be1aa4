#include "engine/math/Color.h"
#include "engine/text/DateTime.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonSerializer.h"

#include <cmath>
#include <gtest/gtest.h>
#include <thread>

using Engine::MakeRef;
using Engine::OrderedMap;
using Engine::Ref;
using Engine::TypeDescription;
using namespace KorvaneModules::JSON;

namespace JsonTests {

enum class Fruit { Unknown = 7, Apple = 0, Pear = 1 };
enum class Side { Left = 1, Right = 2 };
enum class Size { Small, Large };

void Describe(TypeDescription<Size>& type)
{
    type.Value(Size::Small, "Small").Value(Size::Large, "Large");
}

struct Everything {
    int32_t Whole = 1;
    uint32_t Unsigned = 2;
    int64_t Long = 3;
    float Single = 0.1f;
    double Double = 0.1;
    bool Flag = true;
    std::string Text = "t";
    Fruit Kind = Fruit::Pear;
    Side Sides = Side::Left;
    Engine::Color Tint = {1.0f, 0.5f, 0.0f, 1.0f};
    std::optional<int32_t> NoNumber;
    std::optional<std::string> NoText;
    std::optional<Fruit> NoKind;
    std::optional<Size> NoSize;
    std::optional<std::vector<int32_t>> NoList;
    std::vector<std::optional<int32_t>> Numbers = {1, std::nullopt};
    OrderedMap<std::string, double> Doubles = {{"b", 0.5}, {"a", 1.0}};
    JsonTable Free = {{"x", JsonList{1}}};
    Engine::DateTime Date = Engine::DateTime(2024, 5, 17, 13, 45, 9);

    static void Describe(TypeDescription<Everything>& type)
    {
        type.Json<&Everything::Whole>("whole")
            .Json<&Everything::Unsigned>("unsigned")
            .Json<&Everything::Long>("long")
            .Json<&Everything::Single>("single")
            .Json<&Everything::Double>("double")
            .Json<&Everything::Flag>("flag")
            .Json<&Everything::Text>("text")
            .Json<&Everything::Kind>("kind")
            .Json<&Everything::Sides>("sides")
            .Json<&Everything::Tint>("tint")
            .Json<&Everything::NoNumber>("noNumber")
            .Json<&Everything::NoText>("noText")
            .Json<&Everything::NoKind>("noKind")
            .Json<&Everything::NoSize>("noSize")
            .Json<&Everything::NoList>("noList")
            .Json<&Everything::Numbers>("numbers")
            .Json<&Everything::Doubles>("doubles")
            .Json<&Everything::Free>("free")
            .Json<&Everything::Date>("date");
    }
};

/// A class without an id; `Coin` and `Gem` have ids, `Plain` and `Marked` have none.
struct Reward {
    virtual ~Reward() = default;
    int32_t Amount = 1;
    static void Describe(TypeDescription<Reward>& type) { type.Json<&Reward::Amount>("amount"); }
};
struct Coin : Reward {
    std::string Metal = "gold";
    static void Describe(TypeDescription<Coin>& type)
    {
        type.Is<Reward>().Json<&Coin::Metal>("metal").JsonType("coin");
    }
};
struct OldCoin final : Coin {
    int32_t Year = 0;
    static void Describe(TypeDescription<OldCoin>& type)
    {
        type.Is<Coin>().Json<&OldCoin::Year>("year").JsonType("oldCoin");
    }
};
struct CoinCopy final : Coin {
    static void Describe(TypeDescription<CoinCopy>& type) { type.Is<Coin>(); }
};
struct WornCoin final : Coin {
    int32_t Scratches = 0;
    static void Describe(TypeDescription<WornCoin>& type) { type.Is<Coin>().Json<&WornCoin::Scratches>("scratches"); }
};
struct Prize {
    virtual ~Prize() = default;
    virtual void Give() = 0;
    static void Describe(TypeDescription<Prize>&) { }
};
struct Plain final : Reward {
    static void Describe(TypeDescription<Plain>& type) { type.Is<Reward>(); }
};
struct Marked final : Reward {
    static void Describe(TypeDescription<Marked>& type)
    {
        type.Is<Reward>().Attribute(JsonOmitValidatingPolymorphismAttribute());
    }
};
struct OtherCoin final {
    int32_t Side = 0;
    static void Describe(TypeDescription<OtherCoin>& type) { type.Json<&OtherCoin::Side>("side").JsonType("coin"); }
};

struct Chest final : IJsonSerializationCallback {
    std::vector<Ref<Reward>> Rewards;
    OrderedMap<std::string, Ref<Reward>> ByName;
    Ref<Reward> Best;
    Ref<Chest> Inner;
    std::vector<Chest> More;
    RawJsonValue Raw = RawJsonValue(JsonList{});
    int Written = 0;
    int Read = 0;

    void PreSerialize() override { ++Written; }
    void PostDeserialize() override { ++Read; }
    static void Describe(TypeDescription<Chest>& type)
    {
        type.Is<IJsonSerializationCallback>()
            .Json<&Chest::Rewards>("rewards")
            .Json<&Chest::ByName>("byName")
            .Json<&Chest::Best>("best")
            .Json<&Chest::Inner>("inner")
            .Json<&Chest::More>("more")
            .Json<&Chest::Raw>("raw");
    }
};

struct TwiceTheSame {
    int32_t A = 0;
    int32_t B = 0;
    static void Describe(TypeDescription<TwiceTheSame>& type)
    {
        type.Json<&TwiceTheSame::A>("a").Json<&TwiceTheSame::B>("a");
    }
};

void Describe(TypeDescription<Fruit>& type)
{
    type.Value(Fruit::Apple, "Apple").Value(Fruit::Pear, "Pear").Value(Fruit::Unknown, "Unknown");
}

void Describe(TypeDescription<Side>& type)
{
    type.Value(Side::Left, "Left").Value(Side::Right, "Right").Flags();
}

} // namespace JsonTests

using namespace JsonTests;

class JsonRecords : public testing::Test {
protected:
    static void SetUpTestSuite()
    {
        // Classes that are registered after the serializer's first use count too.
        JsonSerializer::Encode(std::vector<int32_t>{1});
        Engine::Types::AddModule("com.vudaradidave.json.tests")
            .Add<Fruit, Side, Size, Everything, OtherCoin, Reward, Coin, OldCoin, CoinCopy, Plain, Marked, Chest, Prize,
                TwiceTheSame>();
    }

    static Everything Read(const std::string& text) { return *JsonSerializer::Decode<Everything>(text); }
};

TEST_F(JsonRecords, EachKindOfMemberHasItsForm)
{
    const std::string text = R"({"whole":1,"unsigned":2,"long":3,"single":0.100000001490116,"double":0.1,"flag":true,)"
                             R"("text":"t","kind":1,"sides":1,"tint":"FF8000FF","noList":null,"numbers":[1,null],)"
                             R"("doubles":{"b":0.5,"a":1},"free":{"x":[1]},"date":"05/17/2024 13:45:09"})";
    EXPECT_EQ(JsonSerializer::Encode(Everything()), text);
    EXPECT_EQ(JsonSerializer::Encode(Read(text)), text);
    EXPECT_EQ(Read(text).Single, 0.1f);

    Everything odd;
    odd.Single = NAN;
    odd.Double = -INFINITY;
    odd.Long = 9007199254740993;
    const Everything back = Read(JsonSerializer::Encode(odd));
    EXPECT_EQ(back.Single, 0.0f);
    EXPECT_EQ(back.Double, 0.0);
    EXPECT_EQ(back.Long, odd.Long);
}

TEST_F(JsonRecords, ReadsOtherFormsOfAValue)
{
    const struct {
        std::string text;
        bool (*holds)(const Everything&);
    } cases[] = {
        {R"({"whole":2.5})", [](const Everything& e) { return e.Whole == 2; }},
        {R"({"whole":3.5})", [](const Everything& e) { return e.Whole == 4; }},
        {R"({"whole":"12"})", [](const Everything& e) { return e.Whole == 12; }},
        {R"({"whole":"much"})", [](const Everything& e) { return e.Whole == 0; }},
        {R"({"long":null})", [](const Everything& e) { return e.Long == 0; }},
        {R"({"text":5})", [](const Everything& e) { return e.Text == "5"; }},
        {R"({"text":true})", [](const Everything& e) { return e.Text == "True"; }},
        {R"({"kind":"Apple"})", [](const Everything& e) { return e.Kind == Fruit::Apple; }},
        {R"({"kind":"apple"})", [](const Everything& e) { return e.Kind == Fruit::Unknown; }},
        {R"({"kind":"1"})", [](const Everything& e) { return e.Kind == Fruit::Pear; }},
        {R"({"kind":99})", [](const Everything& e) { return e.Kind == Fruit::Apple; }},
        {R"({"sides":3})", [](const Everything& e) { return static_cast<int>(e.Sides) == 3; }},
        {R"({"tint":"#ff8000"})", [](const Everything& e) { return e.Tint == Engine::Color{1, 128 / 255.0f, 0, 1}; }},
        {R"({"tint":"0xFF800000"})",
            [](const Everything& e) { return e.Tint == Engine::Color{1, 128 / 255.0f, 0, 0}; }},
        {R"({"tint":"red"})", [](const Everything& e) { return e.Tint == Engine::Color{0, 0, 0, 0}; }},
        {R"({"noNumber":4,"noText":"","noList":[]})",
            [](const Everything& e) { return e.NoNumber == 4 && e.NoText == "" && e.NoList->empty(); }},
        {R"({"date":"2/9/2024 7:05"})",
            [](const Everything& e) { return e.Date == Engine::DateTime(2024, 2, 9, 7, 5); }},
        {R"({"date":"2024-05-17T13:45:09Z"})", [](const Everything& e) { return e.Date == Everything().Date; }},
        {R"({"date":"2024-05-17T15:45:09.123+02:00"})",
            [](const Everything& e) { return e.Date.ToUtc() == Everything().Date.AddTicks(1'230'000); }},
        {R"({"date":"2024-05-17 13:45:09.123456789"})",
            [](const Everything& e) { return e.Date == Everything().Date.AddTicks(1'234'567); }},
        {R"({"noKind":99,"noSize":"Huge"})", [](const Everything& e) { return !e.NoKind && !e.NoSize; }},
        {R"({"noKind":"Plum","noSize":0})",
            [](const Everything& e) { return e.NoKind == Fruit::Unknown && e.NoSize == Size::Small; }},
        {R"({"unheardOf":[1]})", [](const Everything& e) { return e.Text == "t" && e.Numbers.size() == 2; }},
    };
    for (const auto& [text, holds] : cases)
        EXPECT_TRUE(holds(Read(text))) << text;
}

TEST_F(JsonRecords, AValueOfTheWrongKindThrowsAndNamesThePlace)
{
    for (const char* text : {R"({"flag":"true"})", R"({"flag":null})", R"({"whole":null})", R"({"whole":2147483648})",
             R"({"whole":9007199254740993})", R"({"unsigned":-1})", R"({"long":1e19})", R"({"long":"1"})",
             R"({"single":"1"})", R"({"double":"1"})", R"({"kind":null})", R"({"numbers":{}})", R"({"doubles":[]})",
             R"({"date":"soon"})", R"({"date":null})", R"([])"})
        EXPECT_THROW(Read(text), DataError) << text;

    try {
        JsonSerializer::Decode<Chest>(R"({"more":[{},{"rewards":[{"amount":true}]}]})");
        FAIL();
    } catch (const DataError& error) {
        EXPECT_STREQ(error.what(), "more.1.rewards.0.amount: The value is no 32-bit number");
    }
}

TEST_F(JsonRecords, NullAndBrokenTextsGiveNone)
{
    for (const char* text : {"", "  ", "null", "{", "[[[", R"({"_type_":"unknown"})"})
        EXPECT_FALSE(JsonSerializer::Decode<Reward>(text)) << text;
    EXPECT_EQ(JsonSerializer::Encode(Ref<Reward>()), "null");
    EXPECT_TRUE(JsonSerializer::ArrayListToGenericList<int32_t>(nullptr).empty());
}

TEST_F(JsonRecords, ListsOfABaseKeepTheClassesOfTheirElements)
{
    Chest chest;
    auto old = MakeRef<OldCoin>();
    old->Year = 1804;
    chest.Rewards = {MakeRef<Coin>(), nullptr, old, MakeRef<Reward>(), MakeRef<Marked>()};
    chest.ByName = {{"none", nullptr}, {"old", old}};
    chest.Best = old;
    chest.More.resize(1);

    const std::string text = JsonSerializer::Encode(chest);
    const std::string oldText = R"({"_type_":"oldCoin","amount":1,"metal":"gold","year":1804})";
    EXPECT_EQ(text,
        R"({"rewards":[{"_type_":"coin","amount":1,"metal":"gold"},null,)" + oldText
            + R"(,{"amount":1},{"amount":1}],"byName":{"none":null,"old":)" + oldText + R"(},"best":)" + oldText
            + R"(,"more":[{"rewards":[],"byName":{},"more":[],"raw":[]}],"raw":[]})");
    EXPECT_EQ(chest.Written, 1);

    const Ref<Chest> read = JsonSerializer::Decode<Chest>(text);
    EXPECT_EQ(JsonSerializer::Encode(read), text);
    EXPECT_EQ(read->Read, 1);
    EXPECT_EQ(Engine::Cast<OldCoin>(read->Best)->Year, 1804);
}

TEST_F(JsonRecords, ASubclassThatAReaderCouldNotTellIsRefusedInLists)
{
    Chest chest;
    chest.Rewards = {MakeRef<Plain>()};
    EXPECT_THROW(JsonSerializer::Encode(chest), JsonException);
    chest.Rewards = {MakeRef<CoinCopy>()}; // Has the id of its base and is read back as the first class of that id.
    EXPECT_NE(JsonSerializer::Encode(chest).find(R"("_type_":"coin")"), std::string::npos);
}

TEST_F(JsonRecords, ASubclassThatStoresMoreNeedsAnIdOfItsOwnWhenItRegisters)
{
    EXPECT_THROW(Engine::Types::AddModule("com.vudaradidave.worn.tests").Add<WornCoin>(), std::invalid_argument);
}

TEST_F(JsonRecords, ATableThatNamesNoKindOfAnAbstractClassIsBadData)
{
    EXPECT_THROW(JsonSerializer::Decode<std::vector<Ref<Prize>>>("[{}]"), DataError);
}

TEST_F(JsonRecords, AColourOfMillionsOfMarksIsReadAtOnce)
{
    EXPECT_EQ(Read(R"({"tint":")" + std::string(4'000'000, '#') + R"(ff0000"})").Tint, (Engine::Color{1, 0, 0, 1}));
}

TEST_F(JsonRecords, IdsCountBelowTheirOwnBaseOnly)
{
    EXPECT_EQ(JsonSerializer::Decode<OtherCoin>(R"({"_type_":"coin","side":1})")->Side, 1);
    EXPECT_TRUE(Engine::Cast<Coin>(JsonSerializer::Decode<Reward>(R"({"$type":"coin","_type_":"oldCoin"})")));
}

TEST_F(JsonRecords, OnlyTextSaysTheClassOfTheWholeRecord)
{
    EXPECT_EQ(JsonSerializer::Encode(Coin()), R"({"_type_":"coin","amount":1,"metal":"gold"})");
    EXPECT_EQ(toJson(JsonSerializer::ObjectToHashtable(Coin())), R"({"amount":1,"metal":"gold"})");
    const Ref<Reward> held = MakeRef<Coin>();
    EXPECT_EQ(toJson(JsonSerializer::ObjectToHashtable(held)), R"({"amount":1,"metal":"gold"})");
}

TEST_F(JsonRecords, WhatIsNoRecordHasItsTreeToo)
{
    EXPECT_EQ(JsonText::Write(JsonSerializer::ObjectToHashtable(std::vector<int32_t>{1, 2})), "[1,2]");
    EXPECT_EQ(JsonSerializer::ObjectToHashtable(Fruit::Pear).ToText(), "1");
    EXPECT_EQ(JsonSerializer::ObjectToHashtable(Engine::Color::White).ToText(), "FFFFFFFF");
    EXPECT_THROW(JsonSerializer::ObjectToHashtable(Engine::AnyRef()), JsonException);
}

TEST_F(JsonRecords, ATableChangesOnlyTheMembersThatItNames)
{
    Coin coin;
    coin.Amount = 5;
    JsonSerializer::ApplyHashtableToObject<Reward>(coin, {{"metal", "tin"}, {"_type_", "oldCoin"}});
    EXPECT_EQ(coin.Metal, "tin");
    EXPECT_EQ(coin.Amount, 5);
}

TEST_F(JsonRecords, RawMembersHoldATableOrAList)
{
    Chest chest;
    chest.Raw.IncomingValue = nullptr;
    EXPECT_THROW(JsonSerializer::Encode(chest), JsonException);
    chest.Raw.IncomingValue = 5;
    EXPECT_THROW(JsonSerializer::Encode(chest), JsonException);

    const auto count = [](JsonValue raw) { return GetValuesAsIEnumerable<Coin>(RawJsonValue(std::move(raw)))->size(); };
    EXPECT_EQ(count(JsonTable{{"metal", "tin"}}), 1u);
    EXPECT_EQ(count(JsonList{JsonTable(), JsonTable()}), 2u);
    EXPECT_FALSE(GetValuesAsIEnumerable<Coin>(RawJsonValue()));
}

TEST_F(JsonRecords, TwoMembersWithOneKeyAreAnErrorThatNamesThem)
{
    try {
        JsonSerializer::Encode(TwiceTheSame());
        FAIL();
    } catch (const DuplicateSerializableNameException& error) {
        EXPECT_STREQ(error.what(), "Type: JsonTests.TwiceTheSame contains duplicate keys for: a");
    }
}

TEST_F(JsonRecords, EightThreadsWriteAndReadAtOnce)
{
    std::vector<std::thread> threads;
    std::atomic<int> faults = 0;
    for (int i = 0; i < 8; ++i) {
        threads.emplace_back([&faults, i] {
            for (int round = 0; round < 200; ++round) {
                Chest chest;
                auto coin = MakeRef<OldCoin>();
                coin->Year = i * 1000 + round;
                chest.Rewards = {MakeRef<Coin>(), coin};
                const Ref<Chest> read = JsonSerializer::Decode<Chest>(JsonSerializer::Encode(chest));
                faults += Engine::Cast<OldCoin>(read->Rewards[1])->Year != coin->Year;
            }
        });
    }
    for (std::thread& thread : threads)
        thread.join();
    EXPECT_EQ(faults, 0);
}
