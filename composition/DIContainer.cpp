/*
 * Wires up the parts of the container and hands them out. The resolver and the configuration are
 * given the same ConfigurationQuery, and the resolver and the instance locator the same product
 * cache, which is how binding, building and finding meet. The shorter constructors only fill in
 * the default types and creators.
 */
#include "composition/DIContainer.h"

#include "composition/TypeEnumerators.h"
#include "composition/internal/ConfigurationQuery.h"
#include "composition/internal/DIConfiguration.h"
#include "composition/internal/DIInstanceLocator.h"
#include "composition/internal/DIResolver.h"
#include "composition/internal/InferredDependantsResolver.h"
#include "composition/internal/ProducerCreators.h"
#include "composition/internal/ProductCache.h"

namespace KorvaneModules::DI {

namespace {

// The order matters, because the first creator that wants a type gets it: the one for normal
// classes comes last and is left with what the special ones passed over.
std::vector<std::unique_ptr<IProducerCreator>> DefaultCreators()
{
    std::vector<std::unique_ptr<IProducerCreator>> creators;
    creators.push_back(std::make_unique<CreatorOfAutoSystemBuilders>());
    creators.push_back(std::make_unique<CreatorOfStaticSystemBuilders>());
    creators.push_back(std::make_unique<CreatorOfSystemComposers>());
    creators.push_back(std::make_unique<CreatorOfNormalClasses>());
    return creators;
}

} // namespace

DIContainer::DIContainer()
    : DIContainer(DefaultKorvaneTypeEnumerator().Enumerate())
{
}

// The default creators are a temporary and gone once the constructor delegated to has returned.
DIContainer::DIContainer(const std::vector<TypeId>& types)
    : DIContainer(types, DefaultCreators())
{
}

// Members are initialised in the order of their declaration in the header, not of this list. The
// resolver, the configuration and the InferredDependantsResolver get references to earlier
// members, so moving a declaration could dereference a pointer that isn't set yet.
DIContainer::DIContainer(
    const std::vector<TypeId>& types, const std::vector<std::unique_ptr<IProducerCreator>>& creators)
    : producers(std::make_unique<DI::Producers>(types, creators))
    , configurationQuery(std::make_unique<ConfigurationQuery>())
    , productCache(MakeRef<DI::ProductCache>())
    , resolver(std::make_unique<DIResolver>(*configurationQuery, *producers, *productCache))
    , configuration(std::make_unique<DIConfiguration>(*configurationQuery))
    , instanceLocator(MakeRef<DIInstanceLocator>(productCache))
    , inferredDependantsResolver(std::make_unique<InferredDependantsResolver>(
          *configurationQuery, *producers, resolver->GetRecursiveResolver()))
    , debugData(MakeRef<EmptyDebugData>())
{
}

// Defined here because the header only declares the classes behind its unique_ptrs, and deleting
// them needs the full types.
DIContainer::~DIContainer() = default;

IDIConfiguration& DIContainer::Configuration()
{
    return *configuration;
}

IDIResolver& DIContainer::Resolver()
{
    return *resolver;
}

const ProductCache& DIContainer::GetProductCache() const
{
    return *productCache;
}

const Producers& DIContainer::GetProducers() const
{
    return *producers;
}

// The one inside the resolver, so subscribers such as DebugDataBuilder see the steps of this
// container's own resolving.
RecursiveResolver& DIContainer::GetRecursiveResolver()
{
    return resolver->GetRecursiveResolver();
}

} // namespace KorvaneModules::DI
