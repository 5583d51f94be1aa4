#pragma once

#include "engine/types/TypeInfo.h"

#include <array>
#include <concepts>
#include <string>
#include <type_traits>
#include <utility>

namespace Engine {

/// Marks a stored field that content may leave without a value.
struct OptionalField { };
inline constexpr OptionalField Optional;

namespace Details {

template <class M> struct MemberTraits;
template <class C, class V>
    requires(!std::is_function_v<V>)
struct MemberTraits<V C::*> {
    using Value = V;
};
template <class R, class... A> struct MemberTraits<R (*)(A...)> {
    using Value = std::remove_cvref_t<R>;
    template <size_t N> using Argument = std::remove_cvref_t<std::tuple_element_t<N, std::tuple<A...>>>;
    static constexpr size_t Count = sizeof...(A);
};
template <class C, class R, class... A> struct MemberTraits<R (C::*)(A...)> : MemberTraits<R (*)(A...)> { };
template <class C, class R, class... A> struct MemberTraits<R (C::*)(A...) const> : MemberTraits<R (*)(A...)> { };

/// Every class with nothing but virtual functions counts as an interface.
template <class T> inline constexpr bool IsInterface = std::is_abstract_v<T> && sizeof(T) == sizeof(void*);

template <class T> struct GenericParts {
    static void Fill(TypeInfo&) { }
};
template <template <class...> class Generic, class... Arguments> struct GenericParts<Generic<Arguments...>> {
    static void Fill(TypeInfo& info)
    {
        info.genericName = info.fullName.substr(0, info.fullName.find('<'));
        info.genericArguments = {typeid(Arguments)...};
    }
};

/// A constructor's argument: `Ref<T>` for classes, the bare value for texts, numbers and lists.
template <class P> struct ArgumentTraits {
    static constexpr bool IsService =
        std::is_class_v<P> && !std::is_same_v<P, std::string> && !requires(P list) { typename P::value_type; };
    using Value = std::conditional_t<IsService, Ref<P>, P>;
    static Value From(const AnyRef& argument)
    {
        if constexpr (IsService)
            return argument.As<P>();
        else
            return *argument.As<P>();
    }
};

} // namespace Details

/// Handed to a class's `Describe`, which tells through it what can be asked about the class at run time.
/// Thin on purpose: it only turns members into function pointers, `TypeInfo` does the rest.
template <class T> class TypeDescription {
public:
    explicit TypeDescription(TypeInfo& info)
        : info(info)
    {
        if constexpr (std::is_default_constructible_v<T> && std::is_class_v<T> && !std::is_abstract_v<T>) {
            info.create = []() -> void* { return new T(); };
            info.createShared = [] { return AnyRef(MakeRef<T>()); };
        }
        if constexpr (std::is_enum_v<T>)
            info.valueType = &ValueTypeOf<T>();
        Details::GenericParts<T>::Fill(info);
        if constexpr (requires { T::template DescribeClass<T>(info); })
            T::template DescribeClass<T>(info);
    }

    /// The direct bases and interfaces: what the object can be cast to and searched by.
    template <class... Bases> TypeDescription& Is()
    {
        static_assert((std::derived_from<T, Bases> && ...));
        (info.bases.push_back(
             {typeid(Bases), [](void* object) -> void* { return static_cast<Bases*>(static_cast<T*>(object)); },
                 Details::IsInterface<Bases>}),
            ...);
        return *this;
    }

    // Components
    /// Other components that are added first when they are missing.
    template <class... Companions> TypeDescription& Requires()
    {
        (info.companions.push_back(typeid(Companions)), ...);
        return *this;
    }
    /// Lower ones are called first; 0 unless said.
    TypeDescription& ExecutionOrder(int32_t order)
    {
        info.executionOrder = order;
        return *this;
    }

    /// A field that templates and data assets set by this name.
    template <auto Field> TypeDescription& Stored(std::string name)
    {
        info.stored.push_back(MakeMember<Field>(std::move(name)));
        return *this;
    }
    template <auto Field> TypeDescription& Stored(std::string name, OptionalField mark)
    {
        Stored<Field>(std::move(name));
        info.stored.back().attributes.emplace_back(mark);
        info.stored.back().optional = true;
        return *this;
    }
    /// With a typed record about the field.
    template <auto Field, class A> TypeDescription& Stored(std::string name, A attribute)
    {
        Stored<Field>(std::move(name));
        info.stored.back().attributes.emplace_back(std::move(attribute));
        return *this;
    }

    /// A member that is written to and read from JSON under this key; `attributes` are typed records about it.
    template <auto Field, class... Attributes> TypeDescription& Json(std::string key, Attributes... attributes)
    {
        info.json.push_back(MakeMember<Field>(std::move(key)));
        (info.json.back().attributes.emplace_back(std::move(attributes)), ...);
        return *this;
    }
    /// The id that tells this class from its relatives in JSON.
    TypeDescription& JsonType(std::string id)
    {
        info.jsonTypeId = id;
        return Attribute(JsonTypeAttribute{std::move(id)});
    }

    /// What the constructor takes, by type and name. Services arrive as `Ref<T>`.
    template <class... Parameters, class... Names> TypeDescription& Built(Names... names)
    {
        static_assert(sizeof...(Parameters) == sizeof...(Names), "Every parameter needs its name");
        info.constructor = TypeInfo::Constructor{
            {{std::string(std::move(names)), &ValueTypeOf<typename Details::ArgumentTraits<Parameters>::Value>()}...},
            [](std::span<const AnyRef> arguments) {
                return [&]<size_t... I>(std::index_sequence<I...>) {
                    return AnyRef(MakeRef<T>(Details::ArgumentTraits<Parameters>::From(arguments[I])...));
                }(std::index_sequence_for<Parameters...>());
            }};
        return *this;
    }
    /// A public member or accessor that other systems may ask for.
    template <auto Member> TypeDescription& Gives(std::string name)
    {
        using Value = typename Details::MemberTraits<decltype(Member)>::Value;
        const ValueType& type = ValueTypeOf<Value>();
        info.outputs.push_back({std::move(name), type.kind == ValueKind::Reference ? type.target : type.id,
            [](void* object) {
                if constexpr (std::is_member_function_pointer_v<decltype(Member)>)
                    return Boxed((static_cast<T*>(object)->*Member)());
                else
                    return Boxed(static_cast<T*>(object)->*Member);
            },
            !std::is_member_function_pointer_v<decltype(Member)>});
        return *this;
    }

    /// A function that others call by name, static or not, with the names of its parameters.
    template <auto Called, class... Names> TypeDescription& Function(std::string name, Names... parameters)
    {
        info.functions.push_back(
            MakeFunction<Called>(std::move(name), {std::string(parameters)...}, std::index_sequence_for<Names...>()));
        return *this;
    }
    /// A typed record about the function that was named last.
    template <class A> TypeDescription& Marked(A attribute)
    {
        info.functions.at(info.functions.size() - 1).attributes.emplace_back(std::move(attribute));
        return *this;
    }
    /// The same about one of its parameters.
    template <class A> TypeDescription& Marked(std::string_view parameter, A attribute)
    {
        info.LastFunctionsParameter(parameter).attributes.emplace_back(std::move(attribute));
        return *this;
    }

    /// A method that buttons and animation events may call, with at most one constant.
    template <auto Method> TypeDescription& Operation(std::string name)
    {
        info.operations.push_back(MakeOperation<Method>(std::move(name)));
        return *this;
    }
    /// A method that native messages reach by name; takes the text or nothing.
    template <auto Method> TypeDescription& Message(std::string name)
    {
        info.messages.push_back(MakeOperation<Method>(std::move(name)));
        return *this;
    }

    /// The method that gets its parameters from the container each time the view that it lies on is shown. Of two the
    /// first counts.
    template <auto Method> TypeDescription& InjectOnShown()
    {
        if (!info.injection)
            info.injection = MakeInjection<Method>(Method);
        return *this;
    }

    /// The class holds constants and functions only.
    TypeDescription& Static()
    {
        info.isStatic = true;
        info.create = nullptr;
        info.createShared = nullptr;
        return *this;
    }
    /// A text, number or other literal of the class that is asked for by its name.
    template <class Literal> TypeDescription& Constant(std::string name, Literal value)
    {
        info.constants.push_back({std::move(name), [value = std::move(value)] { return BoxedConstant(value); }});
        return *this;
    }
    /// The same of a static member, which is read when somebody asks.
    template <const auto* Member> TypeDescription& Constant(std::string name)
    {
        info.constants.push_back({std::move(name), [] { return BoxedConstant(*Member); }});
        return *this;
    }
    /// A static member that is no literal: one of the well-known objects of the class, say.
    template <const auto* Member> TypeDescription& ReadOnly(std::string name)
    {
        info.constants.push_back({std::move(name), [] { return Boxed(*Member); }, true});
        return *this;
    }

    // Enumerations
    TypeDescription& Value(T value, std::string name)
        requires std::is_enum_v<T>
    {
        info.values.push_back({std::move(name), static_cast<int64_t>(value)});
        return *this;
    }
    TypeDescription& Flags()
        requires std::is_enum_v<T>
    {
        info.isFlags = true;
        return *this;
    }

    /// A typed record about the class, found again by its type.
    template <class A> TypeDescription& Attribute(A attribute)
    {
        info.attributes.emplace_back(std::move(attribute));
        return *this;
    }

private:
    template <auto Field> static TypeInfo::Member MakeMember(std::string name)
    {
        using Value = typename Details::MemberTraits<decltype(Field)>::Value;
        return {std::move(name), &ValueTypeOf<Value>(),
            [](void* object) -> void* { return &(static_cast<T*>(object)->*Field); }, false, {}};
    }
    template <auto Method> static TypeInfo::Operation MakeOperation(std::string name)
    {
        using Traits = Details::MemberTraits<decltype(Method)>;
        static_assert(Traits::Count <= 1, "At most one constant can be handed over");
        if constexpr (Traits::Count == 0) {
            return {std::move(name), nullptr, [](void* object, const void*) { (static_cast<T*>(object)->*Method)(); }};
        } else {
            using Argument = typename Traits::template Argument<0>;
            return {std::move(name), &ValueTypeOf<Argument>(), [](void* object, const void* argument) {
                        (static_cast<T*>(object)->*Method)(*static_cast<const Argument*>(argument));
                    }};
        }
    }
    template <class Reference> using TargetOf = std::remove_reference_t<decltype(*std::declval<Reference>())>;
    /// The method takes each `Ref` as a value or as a constant reference.
    template <auto Method, class Class, class... Parameters>
    static TypeInfo::Injection MakeInjection(void (Class::*)(Parameters...))
    {
        return {{typeid(TargetOf<Parameters>)...}, [](void* object, std::span<const AnyRef> arguments) {
                    [&]<size_t... I>(std::index_sequence<I...>) {
                        (static_cast<T*>(object)->*Method)(arguments[I].template As<TargetOf<Parameters>>()...);
                    }(std::index_sequence_for<Parameters...>());
                }};
    }
    template <auto Called, size_t... I>
    static TypeInfo::Function MakeFunction(
        std::string name, [[maybe_unused]] std::array<std::string, sizeof...(I)> names, std::index_sequence<I...>)
    {
        using Traits = Details::MemberTraits<decltype(Called)>;
        static_assert(Traits::Count == sizeof...(I), "Every parameter needs its name");
        const ValueType* result = nullptr;
        if constexpr (!std::is_void_v<typename Traits::Value>)
            result = &ValueTypeOf<typename Traits::Value>();
        return {std::move(name), {{std::move(names[I]), &ValueTypeOf<typename Traits::template Argument<I>>()}...},
            result, !std::is_member_function_pointer_v<decltype(Called)>,
            [](void* object, std::span<const AnyRef> arguments) {
                return CallAndBox<Called>(
                    object, Unboxed(arguments[I], static_cast<typename Traits::template Argument<I>*>(nullptr))...);
            }};
    }
    template <auto Called, class... Arguments> static AnyRef CallAndBox(void* object, Arguments... arguments)
    {
        const auto call = [&] {
            if constexpr (std::is_member_function_pointer_v<decltype(Called)>)
                return (static_cast<T*>(object)->*Called)(std::move(arguments)...);
            else
                return Called(std::move(arguments)...);
        };
        if constexpr (std::is_void_v<decltype(call())>) {
            call();
            return nullptr;
        } else {
            return Boxed(call());
        }
    }
    template <class Value> static Ref<Value> Unboxed(const AnyRef& argument, const Ref<Value>*)
    {
        return argument.As<Value>();
    }
    template <class Value> static Value Unboxed(const AnyRef& argument, const Value*) { return *argument.As<Value>(); }
    template <class Value> static AnyRef Boxed(const Ref<Value>& ref) { return ref; }
    template <class Value> static AnyRef Boxed(const Value& value) { return MakeRef<Value>(value); }
    template <class Value> static AnyRef BoxedConstant(const Value& value)
    {
        if constexpr (std::is_constructible_v<std::string, const Value&>)
            return Boxed(std::string(value));
        else
            return Boxed(value);
    }

    TypeInfo& info;
};

} // namespace Engine
