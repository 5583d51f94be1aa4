/*
 * Walks the recorded steps recursively, entering a node before its children and leaving it after
 * them, so a visitor can keep track of depth.
 */
#include "composition/NodeTraverser.h"

namespace KorvaneModules::DI {

void NodeTraverser::TraverseDependencies(IVisitor& visitor) const
{
    if (!graph.Root())
        return;
    // The root has no step of its own and isn't shown to the visitor.
    for (const auto& child : graph.Root()->children)
        TraverseDependenciesInNode(*child, visitor);
}

void NodeTraverser::TraverseDependenciesInNode(const ResolveStepDebugData& node, IVisitor& visitor)
{
    visitor.Enter(node);
    for (const auto& child : node.children)
        TraverseDependenciesInNode(*child, visitor);
    visitor.Leave(node);
}

} // namespace KorvaneModules::DI
