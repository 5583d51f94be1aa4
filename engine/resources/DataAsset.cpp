/*
 * Describes the base class without fields: the name isn't one.
 */
#include "engine/resources/DataAsset.h"

#include "engine/types/TypeDescription.h"

namespace Engine {

void DataAsset::Describe(TypeDescription<DataAsset>&)
{
}

} // namespace Engine
