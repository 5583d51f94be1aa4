/*
 * Holds the type descriptions against the real classes. Two tests walk through each registered
 * module: one writes to the stored fields of a fresh object and reads them back in a second pass,
 * the other gathers JSON ids below each base. The remaining tests use a small family of types made
 * up here. DrumType registers that family on first need, so a test has to call it before it looks
 * up or casts to one of these types.
 */
#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Rect.h"
#include "engine/scene/Component.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <gtest/gtest.h>
#include <map>
#include <set>

using namespace Engine;

namespace {

/// Changes a value to one that differs from its default. False for kinds that need an object to refer to.
bool Change(const ValueType& type, void* value)
{
    // Assignment binds tighter than the comma, so each of these returns makes its change first and
    // then yields true.
    switch (type.kind) {
    case ValueKind::Bool:
        return *static_cast<bool*>(value) ^= true, true;
    case ValueKind::Int32:
        return *static_cast<int32_t*>(value) += 7, true;
    case ValueKind::UInt32:
        return *static_cast<uint32_t*>(value) += 7, true;
    case ValueKind::Int64:
        return *static_cast<int64_t*>(value) += 7, true;
    case ValueKind::Float:
        return *static_cast<float*>(value) += 0.5f, true;
    case ValueKind::Double:
        return *static_cast<double*>(value) += 0.5, true;
    case ValueKind::Text:
        return *static_cast<std::string*>(value) += "x", true;
    case ValueKind::Vector2:
        return static_cast<Vector2*>(value)->y += 1.0f, true;
    case ValueKind::Vector3:
        // Only the last component moves, so an assign that copied just x and y would leave the
        // copy unequal to the field.
        return static_cast<Vector3*>(value)->z += 1.0f, true;
    case ValueKind::Quaternion:
        return *static_cast<Quaternion*>(value) = Quaternion::Euler(10, 20, 30), true;
    case ValueKind::Color:
        // Halving a blue of 0 changes nothing; the step on red is what makes the colour differ for
        // certain.
        return static_cast<Color*>(value)->b *= 0.5f, static_cast<Color*>(value)->r += 1.0f, true;
    case ValueKind::Rect:
        return static_cast<Rect*>(value)->width += 1.0f, true;
    case ValueKind::Curve:
        return *static_cast<Curve*>(value) = Curve::Linear(0, 1, 2, 3), true;
    case ValueKind::Enumeration:
        // The size of the enumeration is unknown here, so its own functions read and write the
        // number. The result need not have a name: a Taste of 3 would become 4.
        return type.setNumber(value, type.number(value) + 1), true;
    case ValueKind::Optional:
        // Emptied first, so that the append below puts in a fresh value, just as it adds an
        // element to a list.
        type.clear(value);
        [[fallthrough]];
    case ValueKind::List:
        // append hands back the address of the new element, which is then changed by the rules of
        // the inner type. If that type is refused, the result is false although the element has
        // already been added.
        return Change(type.inner(), type.append(value));
    default:
        // The caller records nothing for such a field, so the second pass does not compare it.
        return false;
    }
}

// Compares two values of the same described type, going into optionals and lists element by
// element. Kinds without a case count as equal; they are the same ones that Change refuses, so no
// recorded value depends on that answer.
bool AreEqual(const ValueType& type, const void* a, const void* b)
{
    // The parameter only carries the type T into the lambda. It is null in each call and is not
    // dereferenced.
    const auto same = [&]<class T>(const T*) { return *static_cast<const T*>(a) == *static_cast<const T*>(b); };
    switch (type.kind) {
    case ValueKind::Bool:
        return same(static_cast<bool*>(nullptr));
    case ValueKind::Int32:
    case ValueKind::UInt32:
        // Equal bits mean equal numbers whether signed or not, and the language lets an unsigned
        // integer be read through its signed counterpart.
        return same(static_cast<int32_t*>(nullptr));
    case ValueKind::Int64:
        return same(static_cast<int64_t*>(nullptr));
    case ValueKind::Float:
        // Exact comparison is right for floats here, because the expected value is a copy of the
        // field and not the result of a second calculation.
        return same(static_cast<float*>(nullptr));
    case ValueKind::Double:
        return same(static_cast<double*>(nullptr));
    case ValueKind::Text:
        return same(static_cast<std::string*>(nullptr));
    case ValueKind::Vector2:
        return same(static_cast<Vector2*>(nullptr));
    case ValueKind::Vector3:
        return same(static_cast<Vector3*>(nullptr));
    case ValueKind::Quaternion:
        return same(static_cast<Quaternion*>(nullptr));
    case ValueKind::Color:
        return same(static_cast<Color*>(nullptr));
    case ValueKind::Rect:
        return same(static_cast<Rect*>(nullptr));
    case ValueKind::Curve:
        return same(static_cast<Curve*>(nullptr));
    case ValueKind::Enumeration:
        return type.number(a) == type.number(b);
    case ValueKind::Optional:
    case ValueKind::List: {
        // The lengths have to agree before the loop, which uses the count of a as the limit for
        // both.
        const size_t count = type.count(a);
        if (type.count(b) != count)
            return false;
        for (size_t i = 0; i < count; ++i) {
            if (!AreEqual(type.inner(), type.at(const_cast<void*>(a), i), type.at(const_cast<void*>(b), i)))
                return false;
        }
        return true;
    }
    default:
        return true;
    }
}

} // namespace

/// Two fields under one name, or one that lies about its address or type, would corrupt every template that uses it.
TEST(Types, EveryStoredFieldOfEveryClassReadsBackWhatWasWritten)
{
    TestHost host;
    for (const auto& module : Types::Modules()) {
        for (const auto& type : module->Classes()) {
            if (!type->createShared)
                continue;
            SCOPED_TRACE(type->fullName);
            const AnyRef object = type->createShared();
            // Each changed member with a copy of its new value, in the order of the walk. The
            // second pass relies on that order.
            std::vector<std::pair<const TypeInfo::Member*, std::shared_ptr<void>>> written;
            std::set<std::string> names;
            // The whole object is written before anything is read back. If two int32 members
            // shared an address, the first would go from 0 to 7 and the second from 7 to 14; the
            // second pass would then find 14 where 7 was recorded.
            type->ForEachStored(object.Get(), [&](const TypeInfo::Member& member, void* owner) {
                EXPECT_TRUE(names.insert(member.name).second) << member.name << " is there twice";
                void* const field = member.address(owner);
                std::shared_ptr<void> copy = member.type->create ? member.type->create() : nullptr;
                // Change stands last because it alters the object: a field that cannot be copied
                // is left as it was.
                if (!copy || !member.type->assign || !Change(*member.type, field))
                    return;
                // Copied after the change, so the copy holds the new value.
                member.type->assign(copy.get(), field);
                written.emplace_back(&member, std::move(copy));
            });
            size_t next = 0;
            type->ForEachStored(object.Get(), [&](const TypeInfo::Member& member, void* owner) {
                // Members that were not recorded fail this comparison and leave next where it is.
                // It works only while both walks visit the same member objects in the same order.
                if (next < written.size() && written[next].first == &member) {
                    EXPECT_TRUE(AreEqual(*member.type, member.address(owner), written[next].second.get()))
                        << member.name;
                    ++next;
                }
            });
        }
    }
}

TEST(Types, JsonTypeIdsAreUniqueBelowOneBase)
{
    std::map<TypeId, std::map<std::string, std::string>> known; // by base, id: who has it
    for (const auto& module : Types::Modules()) {
        for (const auto& type : module->Classes()) {
            if (!type->jsonTypeId)
                continue;
            // A class is entered below each of its bases, direct or not. Two classes may share an
            // id as long as they have no base in common.
            for (const TypeId base : type->AllBases()) {
                // emplace keeps an entry that is already there, so on a clash other still points
                // to the class that came first.
                const auto [other, isNew] = known[base].emplace(*type->jsonTypeId, type->fullName);
                EXPECT_TRUE(isNew) << *type->jsonTypeId << ": " << type->fullName << " and " << other->second;
            }
        }
    }
}

namespace {

// The numbers start at 3 and leave a gap, so finding a value by its number cannot be mistaken for
// finding it by its index.
enum class Taste { Sweet = 3, Sour = 5 };
// An enumeration cannot have a static member function, so its description is a free function
// beside it.
[[maybe_unused]] void Describe(TypeDescription<Taste>& type)
{
    type.Value(Taste::Sweet, "Sweet").Value(Taste::Sour, "Sour");
}

struct INoise {
    virtual ~INoise() = default;
    virtual int Volume() const = 0;
    static void Describe(TypeDescription<INoise>&) { }
};
struct IBang : INoise {
    // Only the direct base is named. Drum in turn names IBang and reaches INoise through it.
    static void Describe(TypeDescription<IBang>& type) { type.Is<INoise>(); }
};
template <class T> struct Bag {
    // The braces set a number to 0, which the cast test expects to read through this base.
    T content{};
    static void Describe(TypeDescription<Bag>&) { }
};
struct Label {
    std::string text;
};

/// The interface is not its first base, so casts have to move the pointer.
class Drum final : public Bag<int32_t>, public IBang {
public:
    explicit Drum(Ref<INoise> echo, int32_t volume)
        : echo(std::move(echo))
        , volume(volume)
    {
    }
    int Volume() const override { return volume; }
    Ref<INoise> Echo() const { return echo; }
    void Turn(int32_t by) { volume += by; }
    void Tune(Ref<INoise> other) { echo = std::move(other); }

    // The types and names given to Built follow the order of the constructor's parameters. Two
    // attributes of one type are both kept, and asking for a single one gives the first.
    static void Describe(TypeDescription<Drum>& type)
    {
        type.Is<Bag<int32_t>, IBang>()
            .Built<INoise, int32_t>("echo", "volume")
            .Gives<&Drum::Echo>("Echo")
            .Operation<&Drum::Turn>("Turn")
            .InjectOnShown<&Drum::Tune>()
            .Constant("FIRST", "1")
            .Attribute(Label{"a"})
            .Attribute(Label{"b"});
    }

private:
    // Shares ownership, so two drums that echo each other would keep each other alive until one of
    // them is tuned to something else.
    Ref<INoise> echo;
    int32_t volume;
};

// Gives the description of Drum and registers the whole family on the first call. The check is
// needed because adding the same module twice throws, and it lets the tests run alone or in any
// order.
const TypeInfo& DrumType()
{
    if (!Types::Find(typeid(Drum)))
        Types::AddModule("com.vudaradidave.types-tests").Add<Taste, INoise, IBang, Bag<int32_t>, Drum>();
    return *Types::Find(typeid(Drum));
}

} // namespace

TEST(Types, BuildCastCallAndInjectByDescription)
{
    const TypeInfo& drum = DrumType();
    EXPECT_EQ(drum.constructor->parameters[1].name, "volume");
    // The first drum has no echo and a volume of 5; the second gets the first as its echo and a
    // volume of 6. Even the plain number travels as a reference.
    const AnyRef first = drum.constructor->make(std::vector<AnyRef>{nullptr, MakeRef<int32_t>(5)});
    const AnyRef second = drum.constructor->make(std::vector<AnyRef>{first, MakeRef<int32_t>(6)});

    EXPECT_EQ(second.As<INoise>()->Volume(), 6);
    // A cast that failed to move the pointer between the two bases would read something other than
    // this 0.
    EXPECT_EQ(second.As<Bag<int32_t>>()->content, 0);
    EXPECT_FALSE(second.As<Component>());
    // Both sides are cast to INoise before they are compared, so the addresses refer to the same
    // part of the drum.
    EXPECT_EQ(drum.outputs[0].read(second.Get()).As<INoise>(), first.As<INoise>());

    // Arguments of an operation are passed by address. The volume goes from 6 to 10, and the call
    // to the absent name adds nothing.
    const int32_t by = 4;
    EXPECT_TRUE(drum.Call("Turn", second.Get(), &by));
    EXPECT_FALSE(drum.Call("Absent", second.Get(), &by));
    EXPECT_EQ(second.As<IBang>()->Volume(), 10);
    // Runs Tune on the first drum with the second as its argument. The second already holds the
    // first, so this closes a circle of references.
    drum.injection->call(first.Get(), std::vector<AnyRef>{second});
    EXPECT_EQ(first.As<Drum>()->Echo(), second.As<INoise>());
    first.As<Drum>()->Tune(nullptr); // No circle may stay.
}

/// Most services are of a class that nobody needs to know.
TEST(Types, CastAnObjectOfAnUnregisteredClassByTheInterfaceThatItCameAs)
{
    struct Whistle final : IBang {
        int Volume() const override { return 3; }
    };
    DrumType();
    // The conversion to Ref<IBang> comes before the AnyRef is made, so the cast can start from a
    // described type. Whistle itself has no description.
    const AnyRef whistle = Ref<IBang>(MakeRef<Whistle>());
    EXPECT_EQ(whistle.As<INoise>()->Volume(), 3);
    EXPECT_FALSE(whistle.As<Drum>());
}

TEST(Types, AnswerWhatAClassIs)
{
    const TypeInfo& drum = DrumType();
    // INoise is not among the bases that Drum names; it comes in through IBang.
    EXPECT_EQ(drum.AllBases(), (std::vector<TypeId>{typeid(Bag<int32_t>), typeid(IBang), typeid(INoise)}));
    EXPECT_TRUE(drum.IsA(typeid(INoise)));
    EXPECT_EQ(Types::Find(typeid(INoise))->kind, TypeKind::Interface);
    EXPECT_EQ(Types::Find(typeid(Bag<int32_t>))->genericArguments, std::vector<TypeId>{typeid(int32_t)});
    EXPECT_EQ(drum.Attributes<Label>().size(), 2u);
    EXPECT_EQ(drum.Attribute<Label>()->text, "a");
    EXPECT_EQ(drum.constants[0].name, "FIRST");
    EXPECT_EQ(drum.constants[0].ReadAs<std::string>(), "1");
    EXPECT_EQ(Types::Find(typeid(Taste))->FindValue(5)->name, "Sour");
    EXPECT_EQ(Types::Find(typeid(Taste))->FindValue("Sweet")->number, 3);
    // Compares addresses: the lookup by name has to lead to the very same description, not to an
    // equal one.
    EXPECT_EQ(Types::Find(drum.fullName), &drum);
    EXPECT_EQ(Types::Find("Engine.Absent"), nullptr);
}

TEST(Types, RefuseWrongModulesAndDoubleNames)
{
    // Makes sure that the module name and Drum are taken, even when this test runs alone.
    DrumType();
    EXPECT_THROW(Types::AddModule("org.else.module"), std::invalid_argument);
    EXPECT_THROW(Types::AddModule("com.vudaradidave.types-tests"), std::invalid_argument);
    // The module name is a new one here; what clashes is Drum, which already belongs to the first
    // module.
    EXPECT_THROW(Types::AddModule("com.vudaradidave.types-tests-2").Add<Drum>(), std::invalid_argument);
}
