/*
 * Lets a console user call a registered function by namespace, class and function name.
 * ExecuteMethod finds the class, then the function in it, refuses what it can't call, and only
 * then makes an object and invokes. Each failed check throws, so the function hasn't run when a
 * lookup fails. Describe registers ExecuteMethod as a console command itself, so its three names
 * arrive as console arguments.
 */
#include "runtime/console/ReflectionCommands.h"

#include "engine/types/TypeDescription.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"
#include "runtime/console/ConsoleCommand.h"
#include "runtime/console/internal/ValueText.h"
#include "runtime/types/AssembliesScanner.h"

#include <stdexcept>

#if QUARLOW_DEVELOPMENT

namespace KorvaneModules::RuntimeConsole {

using KorvaneLogging::Log;
using namespace ReflectionUtilities;

namespace {

using LogCategory = KorvaneLogging::NamedLogCategory<"Reflection">;

// The query admits abstract classes and interfaces too, since a static function needs no object.
// With the namespace "null" the class name alone must be unique: if both A and B have a class Foo,
// "null" and "Foo" throw, while "A" and "Foo" find one.
Type FindType(const std::string& nameSpace, const std::string& typeName)
{
    TypeQueryObject query;
    query.AssemblyFilter = AssemblyFilter::Runtime;
    query.CanBeAbstract = true;
    query.CanBeInterface = true;
    std::vector<Type> types = RuntimeAssembliesScannerFactory::Create()->GetTypes(query);
    std::erase_if(types, [&](const Type& type) {
        return type.Name() != typeName || (nameSpace != "null" && type.Info().nameSpace != nameSpace);
    });
    if (types.size() != 1)
        throw std::runtime_error(types.empty() ? "Found no matching types" : "Found more than one matching type");
    return types.front();
}

// Compares names only, so two entries of one name throw, even if just one of them takes no
// parameters.
Method FindMethod(const Type& type, const std::string& methodName)
{
    std::vector<Method> methods = type.Methods();
    std::erase_if(methods, [&](const Method& method) { return method.Name() != methodName; });
    if (methods.size() != 1)
        throw std::runtime_error(methods.empty() ? "Found no matching method" : "Found ore than one matching method");
    return methods.front();
}

} // namespace

void ReflectionCommands::ExecuteMethod(
    const std::string& nameSpace, const std::string& typeName, const std::string& methodName)
{
    const Type type = FindType(nameSpace, typeName);
    const Method method = FindMethod(type, methodName);
    if (!method.Parameters().empty())
        throw std::runtime_error("Method takes parameters, this is not supported");
    if (!method.IsStatic() && !type.Info().createShared)
        throw std::runtime_error("Found no parameterless constructor for method's declaring type");

    // createShared is called only for a non-static function, after the check above has shown that
    // it is set; a static one is invoked on a null object.
    const Engine::AnyRef object = method.IsStatic() ? nullptr : type.Info().createShared();
    if (const Engine::AnyRef result = method.Invoke(object))
        Log::Debug(LogCategory(), [&] { return "Result: " + ValueText::Write(*method.Info().result, result); });
    else
        Log::Info(LogCategory(), [] { return std::string("No result"); });
}

void ReflectionCommands::Describe(TypeDescription<ReflectionCommands>& type)
{
    type.Static()
        .Function<&ReflectionCommands::ExecuteMethod>("ExecuteMethod", "namespace", "typeName", "methodName")
        .Marked(ConsoleCommand{"Reflection", "ExecuteMethod",
            "Executes the specified method. Enter \"null\" for namespace if class has none"});
}

} // namespace KorvaneModules::RuntimeConsole

#endif
