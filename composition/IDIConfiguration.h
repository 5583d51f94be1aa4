#pragma once

#include "composition/WantedInjection.h"

#include <string>
#include <utility>
#include <vector>

namespace KorvaneModules::DI {

class TypeConfiguration;

/// "... when injecting this": each call binds it, in place of what was bound before.
class WhenInjectingClause {
public:
    WhenInjectingClause(TypeConfiguration& typeConfiguration, WantedInjection target);

    /// Resolve another type instead, whose system offers the wanted one too.
    template <class T> void Use() const { Use(typeid(T)); }
    void Use(TypeId typeToUse) const;
    /// Inject this very object, or none.
    void UseObject(AnyRef instanceToUse) const;
    /// Inject a new list with one object for each type. Throws when the target is no list that anybody takes.
    void UseInstancesOfTypes(std::vector<TypeId> typesToInject) const;

    static bool IsEnumerable(TypeId type);

private:
    TypeConfiguration& typeConfiguration;
    WantedInjection target;
};

template <class T> class WhenInjectingTypeClause : public WhenInjectingClause {
public:
    using WhenInjectingClause::WhenInjectingClause;
    void UseObject(const Ref<T>& instanceToUse) const { WhenInjectingClause::UseObject(instanceToUse); }
};

/// "For this consumer ...", or for all.
class ForClause {
public:
    explicit ForClause(TypeConfiguration& typeConfiguration)
        : typeConfiguration(typeConfiguration)
    {
    }

    /// With a name, only parameters of that name are meant.
    template <class T> WhenInjectingTypeClause<T> WhenInjecting(std::string argumentName = {}) const
    {
        return {typeConfiguration, {typeid(T), std::move(argumentName)}};
    }
    WhenInjectingClause WhenInjecting(TypeId type, std::string argumentName = {}) const
    {
        return {typeConfiguration, {type, std::move(argumentName)}};
    }

private:
    TypeConfiguration& typeConfiguration;
};

/// Binds what the container injects but doesn't build: settings, adapters, substitutes. Bind before resolving; what is
/// built already doesn't change. A consumer's own bindings beat those for all, and a parameter's name beats its type.
///
///     configuration.ForAll().WhenInjecting<IRandom>().UseObject(MakeRef<SeededRandom>(0));
class IDIConfiguration {
public:
    virtual ~IDIConfiguration() = default;

    /// The consumer is what the container constructs: the builder, the composer or the class.
    template <class T> ForClause For() { return For(typeid(T)); }
    virtual ForClause For(TypeId consumer) = 0;
    virtual ForClause ForAll() = 0;

    /// Once something that offers a T is built, every system that takes a T is built too.
    template <class T> void ResolveDependantSystemsWhenResolving() { ResolveDependantSystemsWhenResolving(typeid(T)); }
    virtual void ResolveDependantSystemsWhenResolving(TypeId type) = 0;
};

} // namespace KorvaneModules::DI
