#include "runtime/tools/KorvaneDateTime.h"

#include "engine/core/TypeDescription.h"

void KorvaneModules::RuntimeTools::KorvaneDateTime::Describe(TypeDescription<KorvaneDateTime>& type)
{
    type.Is<IKorvaneDateTime>().Built<>();
}
