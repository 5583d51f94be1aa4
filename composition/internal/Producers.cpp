#include "composition/internal/Producers.h"

#include "composition/internal/ProducerKinds.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::DI {

namespace {

int Category(const IProducer& producer)
{
    if (dynamic_cast<const AutoSystemBuilderProducer*>(&producer))
        return 3;
    if (dynamic_cast<const StaticSystemBuilderAsProducer*>(&producer))
        return 2;
    return dynamic_cast<const SystemComposerProducer*>(&producer) ? 1 : 0;
}

void AddOnce(Producers::List& list, const IProducer& producer)
{
    if (std::find(list.begin(), list.end(), &producer) == list.end())
        list.push_back(&producer);
}

/// The class made from the same template with these arguments. Templates can't be closed at run time, so every form
/// that may be asked for has to be registered.
const TypeInfo* FindClosedForm(const std::string& genericName, const std::vector<TypeId>& arguments)
{
    for (const auto& module : Types::Modules()) {
        for (const auto& type : module->Classes()) {
            if (type->genericName == genericName && type->genericArguments == arguments)
                return type.get();
        }
    }
    return nullptr;
}

bool ImplementsFormOf(const TypeInfo& type, const std::string& genericName)
{
    const std::vector<TypeId> interfaces = type.AllInterfaces();
    return std::any_of(interfaces.begin(), interfaces.end(), [&genericName](TypeId id) {
        const TypeInfo* const interface = Types::Find(id);
        return interface && interface->genericName == genericName;
    });
}

} // namespace

Producers::Producers(const std::vector<TypeId>& types, const std::vector<std::unique_ptr<IProducerCreator>>& creators)
{
    for (const TypeId id : types) {
        const TypeInfo* const type = Types::Find(id);
        if (!type)
            throw std::invalid_argument("The container can't build a type that is not registered: " + TypeName(id));
        Scan(*type, creators);
    }
    std::stable_sort(producers.begin(), producers.end(),
        [](const auto& left, const auto& right) { return Category(*left) > Category(*right); });
}

Producers::~Producers() = default;

void Producers::Scan(const TypeInfo& type, const std::vector<std::unique_ptr<IProducerCreator>>& creators)
{
    for (const auto& creator : creators) {
        if (std::unique_ptr<IProducer> producer = creator->MakeProducerFromScannedType(type)) {
            directTypeSupport.Set(type.id, producer.get());
            if (useCachedCandidates)
                AddToCandidates(*producer);
            producers.push_back(std::move(producer));
            return;
        }
    }
}

void Producers::AddToCandidates(const IProducer& producer)
{
    const auto* const known = dynamic_cast<const Producer*>(&producer);
    if (!known)
        return;
    AddOnce(cachedCandidates[producer.ConstructingType()], producer);
    for (const ProducedType& produced : known->ProducingTypes()) {
        AddOnce(cachedCandidates[produced.Type], producer);
        if (const TypeInfo* const type = Types::Find(produced.Type)) {
            for (const TypeId interface : type->AllInterfaces())
                AddOnce(cachedCandidates[interface], producer);
        }
    }
}

const Producers::List& Producers::FindProducers(TypeId wanted)
{
    const auto candidates = cachedCandidates.find(wanted);
    if (useCachedCandidates && candidates != cachedCandidates.end())
        return candidates->second;
    const auto searched = cachedProducersForType.find(wanted);
    if (searched != cachedProducersForType.end())
        return searched->second;
    return cachedProducersForType[wanted] = Search(wanted);
}

Producers::List Producers::Search(TypeId wanted)
{
    List found;
    if (const IProducer* const* const direct = directTypeSupport.Find(wanted))
        found.push_back(*direct);
    const TypeInfo* const type = Types::Find(wanted);
    const bool isGeneric = type && !type->genericName.empty();
    for (const auto& producer : producers) {
        const auto* const plain = dynamic_cast<const ClassProducer*>(producer.get());
        if (const IProducer* const form = isGeneric && plain ? FindFormOf(*plain, *type) : nullptr)
            AddOnce(found, *form);
        else if (producer->FindMatchingOutput(wanted))
            AddOnce(found, *producer);
    }
    return found;
}

const IProducer* Producers::FindFormOf(const ClassProducer& scanned, const TypeInfo& wanted)
{
    const TypeInfo& type = scanned.Type();
    if (type.genericName.empty()
        || (type.genericName != wanted.genericName && !ImplementsFormOf(type, wanted.genericName)))
        return nullptr;
    const TypeInfo* const form = FindClosedForm(type.genericName, wanted.genericArguments);
    return form ? &GetOrCreateProducerForDirectType(*form) : nullptr;
}

const IProducer& Producers::GetOrCreateProducerForDirectType(const TypeInfo& type)
{
    if (const IProducer* const* const present = directTypeSupport.Find(type.id))
        return **present;
    closedForms.push_back(std::make_unique<ClassProducer>(type));
    return *directTypeSupport.Set(type.id, closedForms.back().get());
}

Producers::List Producers::FindProducersInjectingType(TypeId type) const
{
    List found;
    for (const auto& producer : producers) {
        for (const WantedInjection& wanted : producer->InjectionsNeeded()) {
            if (wanted.Type == type)
                found.push_back(producer.get());
        }
    }
    return found;
}

Producers::List Producers::GetAllProducers() const
{
    List all;
    for (const auto& [type, producer] : directTypeSupport)
        all.push_back(producer);
    return all;
}

} // namespace KorvaneModules::DI
