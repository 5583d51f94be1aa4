#include "engine/device/Java.h"

#include "engine/device/internal/StandInPhone.h"

#include <atomic>
#include <fmt/format.h>

namespace Engine {

namespace {

// Raised by the constructor and lowered by the destructor; atomic, as objects come and go on any
// thread.
std::atomic<size_t> livingObjects = 0;

struct Machine {
    Mutex mutex;
    std::unordered_map<std::string, Ref<JavaObject>> classes QUARLOW_GUARDED_BY(mutex);
    std::atomic<bool> isRunningOnAndroid = true;
    std::atomic<int> run = 0;
};

Machine& TheMachine()
{
    static auto* const machine = new Machine; // Threads may ask while the process ends.
    return *machine;
}

} // namespace

void JavaValue::ThrowOther()
{
    throw JavaError("A value from Java is of another type than asked for");
}

JavaObject::JavaObject(std::string className, Methods methods)
    : className(std::move(className))
    , methods(std::move(methods))
{
    ++livingObjects;
}

JavaObject::~JavaObject()
{
    --livingObjects;
}

size_t JavaObject::LivingCount()
{
    return livingObjects;
}

JavaValue JavaObject::CallWith(std::string_view method, Arguments arguments) const
{
    const auto found = methods.find(std::string(method));
    if (found == methods.end())
        throw JavaError(fmt::format("{} has no method {}", className, method));
    // Runs without a lock: the methods are set at construction and only read afterwards.
    return found->second(arguments);
}

JavaValue JavaObject::Get(std::string_view field) const
{
    const Lock lock(mutex);
    const auto found = fields.find(std::string(field));
    if (found == fields.end())
        throw JavaError(fmt::format("{} has no field {}", className, field));
    // Copied while the lock is held, so a Set on another thread can't change it midway.
    return found->second;
}

void JavaObject::Set(std::string_view field, JavaValue value)
{
    const Lock lock(mutex);
    fields[std::string(field)] = std::move(value);
}

bool Java::IsRunningOnAndroid()
{
    return TheMachine().isRunningOnAndroid;
}

void Java::SetRunningOnAndroid(bool isRunning)
{
    TheMachine().isRunningOnAndroid = isRunning;
}

Ref<JavaObject> Java::FindClass(std::string_view name)
{
    Machine& machine = TheMachine();
    const Lock lock(machine.mutex);
    const auto found = machine.classes.find(std::string(name));
    if (found == machine.classes.end())
        throw JavaError(fmt::format("There is no Java class {}", name));
    return found->second;
}

Ref<JavaObject> Java::CurrentActivity()
{
    // Throws when the player class or its field is missing; a field that holds none gives no
    // object.
    return FindClass(PlayerClass)->Get("currentActivity").To<Ref<JavaObject>>();
}

void Java::Add(Ref<JavaObject> javaClass)
{
    Machine& machine = TheMachine();
    const Lock lock(machine.mutex);
    std::swap(machine.classes[javaClass->ClassName()], javaClass); // The old one goes without the lock.
}

int Java::Run()
{
    return TheMachine().run;
}

void Java::Restart()
{
    Machine& machine = TheMachine();
    // Outlives the lock below, so the old classes are released after the mutex is free.
    std::unordered_map<std::string, Ref<JavaObject>> old;
    {
        const Lock lock(machine.mutex);
        machine.classes.swap(old);
    }
    machine.isRunningOnAndroid = true;
    ++machine.run;
    StandInPhone::AddClasses();
}

Ref<JavaObject> KeptJavaObject::Get()
{
    const Lock lock(mutex);
    // Both numbers start at 0, so nothing is made before the first Restart. After the second one
    // Run() gives 2 while an object made earlier still has 1, and it is made anew.
    if (run != Java::Run()) {
        object = nullptr; // Stays none, and is asked for again, when making it fails.
        object = make();
        run = Java::Run();
    }
    return object;
}

} // namespace Engine
