/*
 * Writes two reports from what a container has recorded. One compares the producers it has with
 * those behind its cached products; the other walks the recorded steps and prints a line for each
 * node, indented by its depth.
 */
#include "composition/DIReporter.h"

#include "composition/DIContainer.h"
#include "composition/IProducer.h"
#include "composition/NodeTraverser.h"
#include "composition/ResolveStep.h"
#include "composition/internal/Producers.h"
#include "composition/internal/ProductCache.h"

#include <fmt/format.h>
#include <set>

namespace KorvaneModules::DI {

namespace {

// Enter prints a node and goes one level deeper, Leave comes back up, so whatever is visited in
// between is indented two more spaces.
class TreePrinter final : public NodeTraverser::IVisitor {
public:
    void Enter(const ResolveStepDebugData& node) override
    {
        // The empty string is padded to twice the depth and makes the indent: four spaces at depth
        // 2. The column for own time stays blank when the step constructed nothing.
        const ResolveStep& step = *node.step;
        text += fmt::format("{:9.3f} {:>9}  {:{}}{}{}\n", node.resolveTime,
            step.Construction ? fmt::format("{:.3f}", step.Construction->timeInMs) : "", "", depth * 2, Name(step),
            Remark(step));
        ++depth;
    }
    void Leave(const ResolveStepDebugData&) override { --depth; }

    std::string text = "   all ms    own ms  system\n";

private:
    static std::string Name(const ResolveStep& step)
    {
        // Where no producer was chosen, as for bound objects, the type that was asked for stands
        // in.
        const bool isBuilt = step.Match && step.Match->ChosenProducer;
        return isBuilt ? step.Match->ChosenProducer->Name() : SimpleTypeName(step.InjectionPoint.parameter.Type);
    }
    static const char* Remark(const ResolveStep& step)
    {
        // The order of these tests counts: the result has to be there before it is asked for its
        // producer, and so does the match. A step with a chosen producer and a result that carries
        // one, but without a construction, reaches the end and prints "(built before)".
        if (!step.Result)
            return " (never finished)";
        if (!step.Match)
            return step.Construction ? " (bound list)" : " (bound)";
        if (!step.Match->ChosenProducer)
            return " (NOT FOUND)";
        // A producer was chosen, but the result doesn't carry one.
        if (!step.Result->GetProducer())
            return " (FAILED)";
        return step.Construction ? "" : " (built before)";
    }

    int depth = 0;
};

} // namespace

std::string DIReporter::PrintListOfRemainingSystemBuildersNotBooted(const DIContainer& container)
{
    // Null may get in from products without a producer; it matches none of the producers below.
    std::set<const IProducer*> booted;
    for (const auto& [producer, product] : container.GetProductCache().GetProducts())
        booted.insert(product->GetProducer());
    std::string text;
    for (const IProducer* const producer : container.GetProducers().GetAllProducers()) {
        // Plain classes are left out, since only composite producers are listed. A builder whose
        // product carries no producer counts as not booted.
        if (producer->Anatomy() == IProduct::Anatomy::Composite && !booted.contains(producer))
            text += "\n" + TypeName(producer->ConstructingType());
    }
    return text;
}

std::string DIReporter::PrintDependencyTree(const IDIDebugData& debugData)
{
    TreePrinter printer;
    NodeTraverser(debugData).TraverseDependencies(printer);
    return printer.text;
}

} // namespace KorvaneModules::DI
