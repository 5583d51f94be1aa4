#pragma once

#include "engine/core/Mutex.h"
#include "engine/core/Ref.h"

#include <array>
#include <concepts>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <variant>
#include <vector>

namespace Engine {

class JavaObject;

/// What Java code threw. Also: a class, method or field that isn't there, or a value of another type than asked for.
class JavaError final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// What goes to Java and comes back.
class JavaValue {
public:
    using Texts = std::vector<std::string>;

    JavaValue() = default;
    JavaValue(std::nullptr_t) { }
    template <class T>
        requires(std::same_as<T, bool> || std::same_as<T, int32_t> || std::same_as<T, int64_t> || std::same_as<T, float>
            || std::same_as<T, std::string> || std::same_as<T, Texts> || std::same_as<T, Ref<JavaObject>>)
    JavaValue(T value)
        : value(std::move(value))
    {
    }
    JavaValue(const char* text)
        : value(std::string(text))
    {
    }

    bool IsNone() const { return value.index() == 0; }
    /// None reads as an empty text or list, or as no object. Throws when it is of another type.
    template <class T> T To() const
    {
        if (const T* held = std::get_if<T>(&value))
            return *held;
        if constexpr (!std::is_arithmetic_v<T>) {
            if (IsNone())
                return T();
        }
        ThrowOther();
    }

private:
    [[noreturn]] static void ThrowOther();

    std::variant<std::monostate, bool, int32_t, int64_t, float, std::string, Texts, Ref<JavaObject>> value;
};

/// An object of Java, or a class with its static members; released with the last reference. Any thread may use it.
class JavaObject {
public:
    using Arguments = std::span<const JavaValue>;
    using Methods = std::unordered_map<std::string, std::function<JavaValue(Arguments)>>;

    /// For stand-ins, which are written in C++.
    explicit JavaObject(std::string className, Methods methods = {});
    ~JavaObject();
    JavaObject(const JavaObject&) = delete;

    const std::string& ClassName() const { return className; }
    template <class... A> JavaValue Call(std::string_view method, A&&... arguments) const
    {
        return CallWith(method, std::array<JavaValue, sizeof...(A)>{JavaValue(std::forward<A>(arguments))...});
    }
    JavaValue CallWith(std::string_view method, Arguments arguments) const;
    JavaValue Get(std::string_view field) const;
    void Set(std::string_view field, JavaValue value);

    /// For leak checks.
    static size_t LivingCount();

private:
    std::string className;
    Methods methods;
    mutable Mutex mutex;
    std::unordered_map<std::string, JavaValue> fields QUARLOW_GUARDED_BY(mutex);
};

/// The way to the phone's own code and to native plugins. On a desktop, classes written in C++ answer in their place.
/// Any thread may use it.
class Java {
public:
    /// Its static field "currentActivity" holds what most of Android asks for.
    static constexpr const char* PlayerClass = "engine.Player";
    /// What a class has to have when objects of it can be made.
    static constexpr const char* Constructor = "<init>";

    /// Also true for the phone that a desktop stands in for.
    static bool IsRunningOnAndroid();
    /// For tests.
    static void SetRunningOnAndroid(bool isRunning);

    /// The class with its static members; throws when there is none.
    static Ref<JavaObject> FindClass(std::string_view name);
    template <class... A> static Ref<JavaObject> New(std::string_view className, A&&... arguments)
    {
        return FindClass(className)->Call(Constructor, std::forward<A>(arguments)...).template To<Ref<JavaObject>>();
    }
    static Ref<JavaObject> CurrentActivity();

    /// Adds a class of the stand-in phone, or takes the place of the one of that name.
    static void Add(Ref<JavaObject> javaClass);

    /// Another one after each start of the application in this process.
    static int Run();
    /// Called by the application at start: a phone as it comes from the factory.
    static void Restart();
};

/// An object of Java that is asked for once and kept for the run. Any thread may ask.
class KeptJavaObject {
public:
    explicit KeptJavaObject(std::function<Ref<JavaObject>()> make)
        : make(std::move(make))
    {
    }
    Ref<JavaObject> Get();

private:
    const std::function<Ref<JavaObject>()> make;
    Mutex mutex;
    Ref<JavaObject> object QUARLOW_GUARDED_BY(mutex);
    int run QUARLOW_GUARDED_BY(mutex) = 0;
};

} // namespace Engine
