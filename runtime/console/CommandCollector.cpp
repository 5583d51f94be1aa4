/*
 * Finds static functions marked with `ConsoleCommand`, public or not, and returns each mark with
 * its function.
 */
#include "runtime/console/CommandCollector.h"

namespace KorvaneModules::RuntimeConsole {

using namespace ReflectionUtilities;

CommandCollector::CommandCollector(Engine::Ref<IAssembliesScanner> assembliesScanner)
    : assembliesScanner(std::move(assembliesScanner))
{
}

std::vector<ConsoleCommand> CommandCollector::Collect() const
{
    QueryObject query;
    query.AssemblyFilter = AssemblyFilter::Runtime;
    query.BindingFlags = Binding::Static | Binding::Public | Binding::NonPublic;
    query.HasAttributes = {typeid(ConsoleCommand)};

    std::vector<ConsoleCommand> commands;
    // The query demands the attribute, so there is one to dereference. `methodInfo` is set on the
    // copy, not on the registered mark.
    for (const Method& method : assembliesScanner->GetMethods(query))
        commands.emplace_back(*method.GetAttribute<ConsoleCommand>()).methodInfo = method;
    return commands;
}

} // namespace KorvaneModules::RuntimeConsole
