#pragma once

#include "analytics/events/IStatefulParameter.h"
#include "analytics/state/internal/PersistedParameter.h"
#include "analytics/state/internal/UnitOfWork.h"

#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

class StatefulParameterAlreadyRegisteredException final : public std::logic_error {
public:
    explicit StatefulParameterAlreadyRegisteredException(const std::string& name)
        : std::logic_error("Stateful parameter with name " + name + " is already registered.")
    {
    }
};

/// All stateful parameters, with the values that were last sent of them, in this run or an earlier one.
class StatefulRepository final : public IUnitOfWork {
public:
    struct Container {
        OrderedMap<std::string, PersistedParameter> Parameters;

        static void Describe(TypeDescription<Container>& type);
    };

    /// Loads what was last sent, and drops what it can't read.
    StatefulRepository();

    /// Throws when the name is taken.
    void Register(Ref<IStatefulParameter> statefulParameter);
    /// None when there is none.
    Ref<IStatefulParameter> GetByName(const std::string& name) const;
    const std::vector<Ref<IStatefulParameter>>& GetAllProviders() const { return parameterProviders; }

    /// In the order of registration, read once until `ClearCache`. Throws for a value that isn't of the declared type.
    const std::vector<Parameter>& GetAllCurrent();
    void ClearCache() { cache.reset(); }

    // What was last sent.
    std::vector<Parameter> GetAllPrevious() const;
    void Update(const std::vector<Parameter>& parameters);
    bool HasPreviousValue(const ParameterId& id) const { return lastSent.Contains(id); }
    /// Throws when there is none.
    const ParameterValue& GetPreviousValue(const ParameterId& id) const { return lastSent.At(id).Value; }
    void Remove(const ParameterId& id);

    void Commit() override;

private:
    std::vector<Ref<IStatefulParameter>> parameterProviders;
    OrderedMap<ParameterId, Parameter> lastSent;
    std::optional<std::vector<Parameter>> cache;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
