#pragma once

#include "composition/IProducerCreator.h"

#include <memory>
#include <unordered_map>
#include <vector>

namespace KorvaneModules::DI {

class ClassProducer;

/// Knows for each type who can supply it. Scans the types once; afterwards only answers are added.
class Producers {
public:
    using List = std::vector<const IProducer*>;

    /// Off, every type is searched for, and whoever offers something derived from it is a candidate too.
    static bool UseCachedCandidates() { return useCachedCandidates; }
    static void SetUseCachedCandidates(bool value) { useCachedCandidates = value; }

    /// For each type the first creator that wants it makes the producer. Throws when one can't be made.
    Producers(const std::vector<TypeId>& types, const std::vector<std::unique_ptr<IProducerCreator>>& creators);
    ~Producers();

    /// Those that offer exactly this type or implement it with what they offer; only when there are none, those that
    /// offer something derived from it.
    const List& FindProducers(TypeId wanted);
    /// Once for each parameter that is declared as this type.
    List FindProducersInjectingType(TypeId type) const;
    List GetAllProducers() const;
    /// The producer of the type itself; a plain class gets one when it has none.
    const IProducer& GetOrCreateProducerForDirectType(const TypeInfo& type);

private:
    void Scan(const TypeInfo& type, const std::vector<std::unique_ptr<IProducerCreator>>& creators);
    void AddToCandidates(const IProducer& producer);
    List Search(TypeId wanted);
    /// One scanned form of a generic class stands for all: gives the form with the wanted type's arguments, if the
    /// class or an interface of it is made from the same template. Null when there is none.
    const IProducer* FindFormOf(const ClassProducer& scanned, const TypeInfo& wanted);

    static inline bool useCachedCandidates = true;

    std::vector<std::unique_ptr<IProducer>> producers; // builders, static builders, composers, plain classes
    std::vector<std::unique_ptr<IProducer>> closedForms; // of generic classes, made on demand
    std::unordered_map<TypeId, List> cachedCandidates;
    OrderedMap<TypeId, const IProducer*> directTypeSupport;
    std::unordered_map<TypeId, List> cachedProducersForType;
};

} // namespace KorvaneModules::DI
