#include "engine/resources/Resources.h"

namespace Engine {
struct Resources::Cache { };
Resources::Resources() = default;
Resources::~Resources() = default;
} // namespace Engine
