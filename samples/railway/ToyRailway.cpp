/*
 * Declares a graph of twenty empty systems whose only content is what they need from one another.
 * Part turns a list of needed types into both a constructor and a type description, so the two
 * cannot drift apart. RegisterToyRailway adds all of them to one module and returns their ids in
 * the same order. ToyRailway is the root, from which the rest can be reached.
 */
#include "samples/railway/ToyRailway.h"

#include "composition/ISystemComposer.h"
#include "engine/core/Ref.h"
#include "engine/core/TypeModule.h"
#include "engine/core/Types.h"

namespace {

using Engine::Ref;
using Engine::TypeDescription;
using KorvaneModules::SystemComposition::ISystemComposer;

/// A system that needs some others.
template <class Self, class... Needs> class Part : public ISystemComposer {
public:
    // Takes a reference for each need and keeps none of them. Weather thus gets a constructor for
    // Clock and Dice, while Clock gets one without parameters.
    explicit Part(const Ref<Needs>&...) { }

    // Self is the derived class, so the description belongs to it and not to Part. The needs are
    // listed in the constructor's order, each with its simple type name.
    static void Describe(TypeDescription<Self>& type)
    {
        type.template Is<ISystemComposer>().template Built<Needs...>(Engine::SimpleTypeName(typeid(Needs))...);
    }
};

class Clock final : public Part<Clock> {
public:
    using Part::Part;
};
class Dice final : public Part<Dice> {
public:
    using Part::Part;
};
class Rails final : public Part<Rails> {
public:
    using Part::Part;
};
class Electricity final : public Part<Electricity> {
public:
    using Part::Part;
};
class Weather final : public Part<Weather, Clock, Dice> {
public:
    using Part::Part;
};
class Points final : public Part<Points, Rails, Electricity> {
public:
    using Part::Part;
};
class Signals final : public Part<Signals, Rails, Electricity> {
public:
    using Part::Part;
};
class Bridges final : public Part<Bridges, Rails> {
public:
    using Part::Part;
};
class Tunnels final : public Part<Tunnels, Rails> {
public:
    using Part::Part;
};
class Timetable final : public Part<Timetable, Clock> {
public:
    using Part::Part;
};
class Engines final : public Part<Engines, Rails, Electricity> {
public:
    using Part::Part;
};
class Wagons final : public Part<Wagons, Rails> {
public:
    using Part::Part;
};
class Stations final : public Part<Stations, Rails, Timetable> {
public:
    using Part::Part;
};
class Passengers final : public Part<Passengers, Stations, Weather, Dice> {
public:
    using Part::Part;
};
class Cargo final : public Part<Cargo, Stations, Wagons> {
public:
    using Part::Part;
};
class LevelCrossings final : public Part<LevelCrossings, Signals, Clock> {
public:
    using Part::Part;
};
class Loudspeakers final : public Part<Loudspeakers, Electricity, Stations, Timetable> {
public:
    using Part::Part;
};
class Repairs final : public Part<Repairs, Engines, Wagons, Dice> {
public:
    using Part::Part;
};
class SignalBox final : public Part<SignalBox, Points, Signals, LevelCrossings, Timetable> {
public:
    using Part::Part;
};
// Names seven systems directly and reaches the others through them: Electricity, for example, by
// way of SignalBox and Points.
class ToyRailway final
    : public Part<ToyRailway, SignalBox, Passengers, Cargo, Repairs, Loudspeakers, Bridges, Tunnels> {
public:
    using Part::Part;
};

// One pack feeds both the registration and the returned list, so a system cannot be in one and
// missing from the other.
template <class... Systems> std::vector<Engine::TypeId> Register(Engine::TypeModule& module)
{
    module.Add<Systems...>();
    return {typeid(Systems)...};
}

} // namespace

std::vector<Engine::TypeId> RegisterToyRailway()
{
    // Each system stands after those it needs, and ToyRailway stands last. A new system has to be
    // added here as well as declared above.
    return Register<Clock, Dice, Rails, Electricity, Weather, Points, Signals, Bridges, Tunnels, Timetable, Engines,
        Wagons, Stations, Passengers, Cargo, LevelCrossings, Loudspeakers, Repairs, SignalBox, ToyRailway>(
        Engine::Types::AddModule("com.vudaradidave.toy-railway"));
}
