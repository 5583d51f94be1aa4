#pragma once

#include "composition/IDIDebugData.h"

namespace KorvaneModules::DI {

/// Walks through a recorded run, depth first.
class NodeTraverser {
public:
    class IVisitor {
    public:
        virtual ~IVisitor() = default;
        virtual void Enter(const ResolveStepDebugData& node) = 0;
        virtual void Leave(const ResolveStepDebugData& node) = 0;
    };

    explicit NodeTraverser(const IDIDebugData& graph)
        : graph(graph)
    {
    }

    /// Everything below the root.
    void TraverseDependencies(IVisitor& visitor) const;
    static void TraverseDependenciesInNode(const ResolveStepDebugData& node, IVisitor& visitor);

private:
    const IDIDebugData& graph;
};

} // namespace KorvaneModules::DI
