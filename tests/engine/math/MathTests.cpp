/*
 * Checks the math types against values worked out by hand and against their own inverses, such as
 * angles that go to a quaternion and back. Much of it concerns the edges: opposite or tiny
 * vectors, numbers that do not fit into an int32_t, empty curves and malformed colors. Random has
 * to repeat itself for the same seed, while SeededRandom has to give fixed numbers.
 */
#include "engine/math/Box.h"
#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/math/Numbers.h"
#include "engine/math/Plane.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Random.h"

#include <cmath>
#include <gtest/gtest.h>
#include <limits>

using namespace Engine;

namespace Engine {

// GoogleTest finds this by the namespace of its argument, so it has to stand in Engine beside
// Vector3.
void PrintTo(Vector3 v, std::ostream* out)
{
    *out << "(" << v.x << ", " << v.y << ", " << v.z << ")";
}

} // namespace Engine

TEST(Quaternion, TurnsAboutZThenXThenY)
{
    EXPECT_EQ(Quaternion::Euler(0, 90, 0) * Vector3::Forward, Vector3::Right);
    EXPECT_EQ(Quaternion::Euler(90, 0, 0) * Vector3::Forward, -Vector3::Up);
    EXPECT_EQ(Quaternion::Euler(0, 0, 90) * Vector3::Right, Vector3::Up);
    // z takes right to up, x takes that to forward, y takes that to the right.
    EXPECT_EQ(Quaternion::Euler(90, 90, 90) * Vector3::Right, Vector3::Right);
    const Quaternion parent = Quaternion::Euler(0, 90, 0);
    const Quaternion child = Quaternion::Euler(90, 0, 0);
    EXPECT_EQ(parent * child * Vector3::Up, parent * (child * Vector3::Up));
}

TEST(Quaternion, GivesItsAnglesBack)
{
    for (const float x : {0.0f, 30.0f, 89.9f, 90.0f, 270.0f, 271.0f, 330.0f}) {
        for (const float y : {0.0f, 45.0f, 180.0f, 359.0f}) {
            for (const float z : {0.0f, 10.0f, 200.0f}) {
                const Quaternion rotation = Quaternion::Euler(x, y, z);
                const Vector3 angles = rotation.EulerAngles();
                const Quaternion again = Quaternion::Euler(angles);
                EXPECT_LT(Distance(rotation * Vector3::Up, again * Vector3::Up), 3e-4f) << x << " " << y << " " << z;
                EXPECT_LT(Distance(rotation * Vector3::Right, again * Vector3::Right), 3e-4f);
                for (const float angle : {angles.x, angles.y, angles.z})
                    EXPECT_TRUE(angle >= 0.0f && angle < 360.0f) << angle;
                // At 90 and 270 the turns about y and z share an axis, so many pairs give the same
                // rotation. There the angles may come back differently, and the turned vectors
                // above have to be enough.
                if (x != 90.0f && x != 270.0f) {
                    EXPECT_NEAR(DeltaAngle(angles.x, x), 0.0f, 0.01f);
                    EXPECT_NEAR(DeltaAngle(angles.y, y), 0.0f, 0.05f);
                    EXPECT_NEAR(DeltaAngle(angles.z, z), 0.0f, 0.05f);
                }
            }
        }
    }
}

TEST(Quaternion, LooksAndTurnsWhereItIsTold)
{
    const Vector3 directions[] = {{0, 0, 1}, {0, 0, -1}, {1, 2, 3}, {-3, 1, -2}, {0, 1, 0}, {0, -1, 0}};
    for (const Vector3 direction : directions) {
        EXPECT_EQ(Quaternion::LookRotation(direction) * Vector3::Forward, direction.Normalized());
        EXPECT_EQ(Quaternion::FromTo(Vector3::Forward, direction) * Vector3::Forward, direction.Normalized());
    }
    EXPECT_EQ(Quaternion::LookRotation({}), Quaternion::Identity);

    // From 10 to 350 degrees it is 20 the short way round: a quarter of it is 5, a turn of 15
    // stops on the way, and one of 25 stops at the target. A share of 7 counts as 1.
    const Quaternion from = Quaternion::Euler(0, 10, 0);
    const Quaternion to = Quaternion::Euler(0, 350, 0);
    EXPECT_NEAR(AngleBetween(from, Slerp(from, to, 0.25f)), 5.0f, 0.01f); // the shorter way
    EXPECT_EQ(AngleBetween(Slerp(from, to, 7.0f), to), 0.0f);
    EXPECT_NEAR(AngleBetween(from, RotateTowards(from, to, 15.0f)), 15.0f, 0.01f);
    EXPECT_EQ(RotateTowards(from, to, 25.0f), to);
}

TEST(Vectors, AnswerForTinyAndOppositeOnes)
{
    // The limit for a direction lies between these two lengths: below it the result is the zero
    // vector instead of a division by almost nothing.
    EXPECT_EQ((Vector3{1e-5f, 0, 0}).Normalized().Length(), 0.0f);
    EXPECT_FLOAT_EQ((Vector3{2e-5f, 0, 0}).Normalized().Length(), 1.0f);
    EXPECT_EQ(AngleBetween(Vector3(), Vector3::Up), 0.0f);
    EXPECT_FLOAT_EQ(AngleBetween(Vector3::Up, -Vector3::Up), 180.0f);
    EXPECT_FLOAT_EQ(SignedAngleBetween(Vector3::Forward, Vector3::Right, Vector3::Up), 90.0f);
    EXPECT_EQ(MoveTowards(Vector3(), Vector3::Up, 5.0f), Vector3::Up);
    const Vector3 turned = RotateTowards(Vector3::Up, -Vector3::Up, 90.0f, 0.0f);
    // Any axis across Up would do for the turn to its opposite, so the test asks for a right angle
    // and the length, not for one direction.
    EXPECT_NEAR(Dot(turned, Vector3::Up), 0.0f, 1e-5f);
    EXPECT_NEAR(turned.Length(), 1.0f, 1e-5f);
}

TEST(Numbers, RoundHalvesToEvenAndMarkWhatDoesNotFit)
{
    constexpr int32_t NoNumber = std::numeric_limits<int32_t>::min();
    // Halves go to the even neighbour, 1.5 to 2 and -2.5 to -2, and cutting goes towards zero,
    // -2.7 to -2. 2147483647.4 still fits; 2147483648 is one too many and gives NoNumber.
    const struct {
        double value;
        int32_t rounded, cut;
    } cases[] = {
        {0.5, 0, 0},
        {1.5, 2, 1},
        {-2.5, -2, -2},
        {-2.7, -3, -2},
        {2147483647.4, 2147483647, 2147483647},
        {2147483648.0, NoNumber, NoNumber},
        {1e300, NoNumber, NoNumber},
        {NAN, NoNumber, NoNumber},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(RoundToInt(c.value), c.rounded) << c.value;
        EXPECT_EQ(CutToInt(c.value), c.cut) << c.value;
    }
    EXPECT_EQ(WrappingAdd(std::numeric_limits<int32_t>::max(), 1), NoNumber);
    // The tolerance grows with the numbers: half apart is near at a million, while 1e-30 is not
    // near to 0.
    EXPECT_TRUE(Approximately(1e6f, 1e6f + 0.5f));
    EXPECT_FALSE(Approximately(0.0f, 1e-30f));
    EXPECT_EQ(DeltaAngle(350.0f, 10.0f), 20.0f);
    EXPECT_EQ(DeltaAngle(10.0f, 350.0f), -20.0f);
}

TEST(Curve, HoldsItsEndsAndFollowsItsSlopes)
{
    const Curve linear = Curve::Linear(1, 2, 3, 6);
    const Curve ease = Curve::EaseInOut(0, 0, 1, 1);
    const Curve constant = Curve::Constant(7);
    const struct {
        const Curve& curve;
        float time, value;
    } cases[] = {{linear, 0, 2}, {linear, 1.5f, 3}, {linear, 9, 6}, {ease, 0.25f, 0.15625f}, {ease, 0.5f, 0.5f},
        {constant, -1, 7}, {constant, 3, 7}};
    for (const auto& c : cases)
        EXPECT_FLOAT_EQ(c.curve.Evaluate(c.time), c.value) << c.time;
    // The keys are given backwards. Halfway, the values add 0.5 and the slope of 4 at time 0 adds
    // 4 / 8, which makes 1.
    const Curve steep({{1, 1, 0, 0}, {0, 0, 0, 4}});
    EXPECT_GT(steep.Evaluate(0.5f), 0.9f); // in order of time, and beyond its values
    EXPECT_FALSE(Curve());
    EXPECT_EQ(Curve().Evaluate(3), 0.0f);
    EXPECT_EQ(Curve().LastTime(), 0.0f);
    EXPECT_EQ(constant.LastTime(), 0.0f);
}

TEST(Random, RepeatsForTheSameSeedWithinItsBounds)
{
    Random::Seed(42);
    const float first = Random::Value();
    const int32_t second = Random::Range(-5, 5);
    Random::Seed(42);
    EXPECT_EQ(Random::Value(), first);
    EXPECT_EQ(Random::Range(-5, 5), second);
    bool sawLowest = false;
    for (int i = 0; i < 1000; ++i) {
        const int32_t value = Random::Range(-2, 2);
        ASSERT_TRUE(value >= -2 && value < 2);
        sawLowest |= value == -2;
        ASSERT_LE(Random::InUnitDisc().Length(), 1.0001f);
        ASSERT_LE(Random::InUnitSphere().Length(), 1.0001f);
        ASSERT_NEAR(Random::OnUnitSphere().Length(), 1.0f, 1e-4f);
    }
    EXPECT_TRUE(sawLowest);
    EXPECT_EQ(Random::Range(7, 7), 7);
    // The width of this range, 4294967295, does not fit into an int32_t.
    EXPECT_NO_THROW(Random::Range(std::numeric_limits<int32_t>::min(), std::numeric_limits<int32_t>::max()));
}

TEST(SeededRandom, KeepsItsSequencesForEver)
{
    SeededRandom zero(0);
    EXPECT_EQ(zero.Next(), 1559595546);
    EXPECT_EQ(zero.Next(), 1755192844);
    SeededRandom one(1);
    EXPECT_EQ(one.Next(), 534011718);
    // This is 534011718 / 2147483647, the first number of seed 1 as a fraction.
    EXPECT_NEAR(SeededRandom(1).NextDouble(), 0.248668584157093, 1e-12);
    SeededRandom lowest(std::numeric_limits<int32_t>::min());
    SeededRandom highest(std::numeric_limits<int32_t>::max());
    // The lowest int32_t has no positive counterpart, so it shares its first number with the
    // highest.
    EXPECT_EQ(lowest.Next(), highest.Next());
}

TEST(Color, GoesToHexAndBack)
{
    // 0.5 * 255 is 127.5 and rounds to 128, hex 80; -3 is held at 0, and 0.2 gives 51, hex 33.
    EXPECT_EQ((Color{1.0f, 0.5f, -3.0f, 0.2f}).ToHex(), "FF800033");
    EXPECT_EQ(Color::FromHex("#ff8000")->ToHex(), "FF8000FF");
    // Wrong lengths, letters that are no hex digits, and a sign that number parsers such as strtol
    // would take.
    for (const char* const text : {"", "#", "ff80", "ff800", "gg8000", "ff80000", "+f8000"})
        EXPECT_FALSE(Color::FromHex(text)) << text;
}

TEST(Box, GrowsAndFindsItsNearestPoint)
{
    Box box = Box::FromSize({0, 0, 0}, {2, 2, 2});
    EXPECT_EQ(box.NearestPoint({5, 0.5f, -3}), (Vector3{1, 0.5f, -1}));
    box.Encapsulate(Vector3{3, 0, 0});
    // x now goes from -1 to 3, hence the centre at 1 and a half width of 2.
    EXPECT_EQ(box.center, (Vector3{1, 0, 0}));
    EXPECT_TRUE(box.Contains({2.5f, 1, 1}));
    EXPECT_FALSE(box.Contains({-1.5f, 0, 0}));
    const Box turned = box.Transformed(Matrix4::Placement({0, 5, 0}, Quaternion::Euler(0, 90, 0), {1, 1, 1}));
    // The turn takes right to backward, so x = 1 becomes z = -1 and the long side lies along z.
    EXPECT_EQ(turned.center, (Vector3{0, 5, -1}));
    EXPECT_EQ(turned.extents, (Vector3{1, 1, 2}));
}

TEST(Plane, IsHitByRaysThatComeNearer)
{
    const Plane plane = Plane::Through({0, 2, 0}, {0, 5, 0});
    EXPECT_FLOAT_EQ(plane.DistanceTo({9, 1, 9}), -1.0f);
    // From y = 6 down to 2 is 4, at 2 a step: the answer counts lengths of the direction as given,
    // not units.
    EXPECT_FLOAT_EQ(*plane.Hit({0, 6, 0}, {1, -2, 0}), 2.0f);
    EXPECT_FALSE(plane.Hit({0, 6, 0}, {0, 1, 0}));
    EXPECT_FALSE(plane.Hit({0, 6, 0}, {1, 0, 0}));
}
