/*
 * Supplies random numbers, texts, names and portraits as placeholders. All draws go through one
 * generator, so after SetMainSeed the results depend on the order of the calls. Names and
 * portraits are picked by a seed's position in their pool; only AnySeed uses the generator for
 * that. Portraits have to be provided before one can be picked.
 */
#include "runtime/tools/RandomHelper.h"

#include "engine/core/Clock.h"
#include "engine/math/Random.h"
#include "engine/text/Text.h"
#include "foundation/logging/Log.h"
#include "runtime/tools/LogCategory.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <stdexcept>

namespace {

// A seed picks by position: a name more or less renames every stand-in.
constexpr const char* NamePool[] = {"Abby", "Adam", "Aisha", "Alan", "Alex", "Alice", "Amber", "Amy", "Andy", "Anna",
    "April", "Archie", "Arthur", "Ava", "Bella", "Ben", "Beth", "Bill", "Bob", "Bonnie", "Brian", "Bruce", "Caleb",
    "Carl", "Carol", "Casey", "Charlie", "Chloe", "Chris", "Claire", "Clara", "Cody", "Colin", "Connor", "Daisy", "Dan",
    "Dave", "Dean", "Diana", "Diego", "Donna", "Dylan", "Eddie", "Eleanor", "Eli", "Ella", "Ellen", "Emily", "Emma",
    "Eric", "Erin", "Ethan", "Eva", "Faith", "Felix", "Finn", "Fiona", "Frank", "Fred", "Freya", "Gary", "Gemma",
    "George", "Gina", "Grace", "Greg", "Hannah", "Harry", "Hazel", "Heidi", "Helen", "Henry", "Holly", "Hugo", "Ian",
    "Iris", "Isaac", "Isla", "Ivy", "Jack", "Jade", "Jake", "James", "Jane", "Jason", "Jenny", "Jess", "Jill", "Joe",
    "John", "Josh", "Joy", "Julia", "June", "Karen", "Kate", "Keith", "Kelly", "Ken", "Kevin", "Kim", "Kyle", "Laura",
    "Leah", "Leo", "Lewis", "Liam", "Lily", "Linda", "Lisa", "Logan", "Lola", "Lucy", "Luke", "Maggie", "Maria", "Mark",
    "Martha", "Mary", "Matt", "Max", "Maya", "Megan", "Mia", "Mike", "Millie", "Molly", "Nancy", "Nate", "Neil", "Nick",
    "Nina", "Noah", "Nora", "Olive", "Oliver", "Omar", "Oscar", "Owen", "Pam", "Pat", "Paul", "Penny", "Pete", "Phil",
    "Phoebe", "Polly", "Poppy", "Priya", "Quinn", "Rachel", "Ray", "Rita", "Rob", "Robin", "Rose", "Ruby", "Ruth",
    "Ryan", "Sally", "Sam", "Sarah", "Scott", "Sean", "Simon", "Sophie", "Stella", "Steve", "Sue", "Ted", "Tess",
    "Theo", "Tim", "Tina", "Toby", "Tom", "Tony", "Vera", "Vicky", "Victor", "Violet", "Walter", "Wendy", "Will",
    "Yuki", "Zach", "Zara", "Zoe", "Alex", "Anna", "Ben", "Chris", "Emma", "Jack", "Kate", "Max", "Sam", "Tom", "Zoe"};
// The size is part of the result, since a seed is divided by it: 200 leaves 1, which is "Adam".
// Some names stand in the list twice and so come up more often.
static_assert(std::size(NamePool) == 199);

// Made at the first draw and seeded by the clock. The remainder keeps the ticks within the range
// of int32_t.
Engine::SeededRandom& PlaceholderGenerator()
{
    static Engine::SeededRandom generator(static_cast<int32_t>(Engine::Clock::UtcTicks() % INT32_MAX));
    return generator;
}

std::vector<Engine::Ref<Engine::Texture>>& PortraitPool()
{
    static auto* const pool = new std::vector<Engine::Ref<Engine::Texture>>; // No texture may die after the graphics.
    return *pool;
}

// Turns a seed into an index. The pool must not be empty, as its size is the divisor. AnySeed is
// replaced by a draw from 0 to 999, which moves the generator on; other seeds leave it alone.
size_t PositionForSeed(int32_t seed, size_t poolSize)
{
    constexpr int32_t DrawnSeeds = 1000;
    if (seed == RandomHelper::AnySeed)
        seed = RandomHelper::RandomInteger(0, DrawnSeeds);
    // Widened to 64 bits first, because the absolute value of the lowest int32_t doesn't fit in
    // 32. Seeds 7 and -7 share a position.
    return static_cast<size_t>(std::abs(int64_t{seed})) % poolSize;
}

} // namespace

void RandomHelper::SetMainSeed(int32_t seed)
{
    // Replaces the generator as a whole, so draws made earlier have no influence on later ones.
    PlaceholderGenerator() = Engine::SeededRandom(seed);
}

void RandomHelper::SetPortraitList(std::vector<Engine::Ref<Engine::Texture>> portraits)
{
    PortraitPool() = std::move(portraits);
}

int32_t RandomHelper::RandomInteger(int32_t min, int32_t max)
{
    return PlaceholderGenerator().Next(min, max);
}

std::vector<int32_t> RandomHelper::RandomIntegerList(int32_t count, int32_t min, int32_t max)
{
    std::vector<int32_t> list;
    // A count of 0 or less gives an empty list and draws nothing.
    for (int32_t i = 0; i < count; ++i)
        list.push_back(RandomInteger(min, max));
    return list;
}

float RandomHelper::RandomFloat()
{
    // A double just below 1 can round to 1.0f, so the result is capped at the greatest float below
    // 1.
    return std::min(static_cast<float>(PlaceholderGenerator().NextDouble()), std::nextafter(1.0f, 0.0f));
}

std::string RandomHelper::RandomString(int32_t minLength, int32_t maxLength, std::string_view characterPool)
{
    // Split into whole characters first, so that one of several bytes is never torn apart. A
    // character that is in the pool twice is twice as likely.
    std::u32string characters;
    while (!characterPool.empty())
        characters += Engine::Text::TakeCharacter(characterPool);
    if (characters.empty())
        throw std::invalid_argument("The characterPool of a random text is empty");

    std::string text;
    // Limits of 5 and 10 give 5 to 9 characters. The length is drawn before the positions;
    // swapping the two would change the texts that a main seed gives.
    const int32_t length = RandomInteger(minLength, maxLength);
    for (const int32_t position : RandomIntegerList(length, 0, static_cast<int32_t>(characters.size())))
        Engine::Text::Append(text, characters[static_cast<size_t>(position)]);
    return text;
}

std::string RandomHelper::RandomName(int32_t seed)
{
    return NamePool[PositionForSeed(seed, std::size(NamePool))];
}

Engine::Ref<Engine::Texture> RandomHelper::RandomPortrait(int32_t seed)
{
    // Also keeps PositionForSeed from dividing by zero.
    if (PortraitPool().empty()) {
        KorvaneModules::KorvaneLogging::Log::Warning(KorvaneModules::RuntimeTools::LogCategory::Instance(),
            [] { return std::string("A list of portraits hasn't been provided to the RandomHelper"); });
        return nullptr;
    }
    // The position depends on the number of portraits, so a seed may give another picture once the
    // list has changed.
    return PortraitPool()[PositionForSeed(seed, PortraitPool().size())];
}
