#include "runtime/tools/KorvaneDateTime.h"

#include "engine/types/TypeDescription.h"

void KorvaneModules::RuntimeTools::KorvaneDateTime::Describe(TypeDescription<KorvaneDateTime>& type)
{
    type.Is<IKorvaneDateTime>().Built<>();
}
