#pragma once

#include "analytics/events/EventDefinition.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

class IEventDefinitionRepository {
public:
    virtual ~IEventDefinitionRepository() = default;

    /// Throws when there is none.
    virtual Ref<EventDefinition> GetEventDefinition(const std::string& eventName) const = 0;
    virtual std::vector<Ref<EventDefinition>> GetAll() const = 0;
};

/// The definitions in the file that the build writes beside the program.
class EventDefinitionRepository final : public IEventDefinitionRepository {
public:
    struct Container {
        OrderedMap<std::string, Ref<EventDefinition>> Map;

        static void Describe(TypeDescription<Container>& type);
    };

    /// Loaded; empty, with a warning, when the file is missing or blank.
    static Ref<EventDefinitionRepository> Create();

    Ref<EventDefinition> GetEventDefinition(const std::string& eventName) const override;
    std::vector<Ref<EventDefinition>> GetAll() const override;

    // For the build.
    /// Throws when its name is taken.
    void AddSchema(EventDefinition definition);
    void WriteToDisk() const;
    /// The file's whole folder.
    static void Delete();

private:
    Container container;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
