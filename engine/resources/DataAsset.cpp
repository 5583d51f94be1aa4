#include "engine/resources/DataAsset.h"

#include "engine/core/TypeDescription.h"

namespace Engine {

void DataAsset::Describe(TypeDescription<DataAsset>&)
{
}

} // namespace Engine
