#pragma once

#include "analytics/events/IStatefulParameter.h"

#include <utility>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Class attribute: tells the build of a stateful parameter, so that it can define the event of its bucket.
struct StatefulParameterDeclaration {
    const char* Name;
    ParameterValueType ValueType;
    const char* Description;
};

/// A stateful parameter that answers from its declaration.
class DeclaredStatefulParameter : public IStatefulParameter {
public:
    explicit DeclaredStatefulParameter(const StatefulParameterDeclaration& declaration)
        : declaration(declaration)
    {
    }

    std::string GetName() const final { return declaration.Name; }
    std::string GetDescription() const final { return declaration.Description; }
    ParameterValueType GetValueType() const final { return declaration.ValueType; }

private:
    const StatefulParameterDeclaration declaration;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
