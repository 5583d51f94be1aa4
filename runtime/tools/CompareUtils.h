#pragma once

#include "engine/types/ValueType.h"

#include <type_traits>

namespace KorvaneModules::RuntimeTools {

class CompareUtils {
public:
    /// Whether two values are of one type and alike through and through. Of a class, the members count that it has
    /// registered for JSON or as stored. Texts may differ in case. What is absent equals nothing, not even what is
    /// absent too. Throws when it meets an object of a class that isn't registered.
    template <class A, class B> static bool AreObjectsEqual(const A& obj1, const B& obj2)
    {
        if constexpr (IsRef<A> && IsRef<B>)
            return obj1 && obj2 && AreObjectsEqual(*obj1, *obj2);
        else if constexpr (std::is_polymorphic_v<A> && std::is_polymorphic_v<B>)
            return typeid(obj1) == typeid(obj2) && AreRecordsEqual(typeid(obj1), Whole(obj1), Whole(obj2));
        else
            return std::is_same_v<A, B> && AreValuesEqual(Engine::ValueTypeOf<A>(), &obj1, &obj2);
    }

private:
    template <class T> static constexpr bool IsRef = requires(const T& ref) { ref.Shared(); };
    template <class T> static const void* Whole(const T& object) { return dynamic_cast<const void*>(&object); }

    static bool AreValuesEqual(const Engine::ValueType& type, const void* first, const void* second);
    static bool AreRecordsEqual(Engine::TypeId type, const void* first, const void* second);
};

} // namespace KorvaneModules::RuntimeTools
