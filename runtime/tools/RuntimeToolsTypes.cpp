/*
 * Describes the thread enumerators and their factory, and adds them to a type module along with
 * the types for date and time, the application and the internet connection. The type in each
 * TypeDescription parameter decides which Describe overload a call picks.
 */
#include "runtime/RuntimeTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/tools/EngineApplication.h"
#include "runtime/tools/KorvaneDateTime.h"
#include "runtime/tools/ThreadEnumerator.h"

namespace KorvaneModules::RuntimeTools {

using Engine::TypeDescription;

static void Describe(TypeDescription<IThreadEnumerator>&)
{
}
static void Describe(TypeDescription<IThreadEnumeratorFactory>&)
{
}
static void Describe(TypeDescription<ThreadEnumerator>& type)
{
    // ThreadEnumeratorMainThread names the same interface, so the interface alone doesn't tell the
    // two apart.
    type.Is<IThreadEnumerator>().Built<>();
}
static void Describe(TypeDescription<ThreadEnumeratorMainThread>& type)
{
    type.Is<IThreadEnumerator>().Built<>();
}
static void Describe(TypeDescription<ThreadEnumeratorFactory>& type)
{
    type.Is<IThreadEnumeratorFactory>().Built<>();
}

void RegisterRuntimeToolsTypes(Engine::TypeModule& module)
{
    module.Add<IThreadEnumerator, IThreadEnumeratorFactory, ThreadEnumerator, ThreadEnumeratorMainThread,
        ThreadEnumeratorFactory, IKorvaneDateTime, KorvaneDateTime>();
    module.Add<IEngineApplication, EngineApplication, IInternetConnectionStatus, InternetConnectionStatus>();
}

} // namespace KorvaneModules::RuntimeTools
