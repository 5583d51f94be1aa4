/*
 * Declares the registries through which tutorials find their conditions, models, data providers
 * and event handlers. Four of them map a string id to one object, and the id comes from the
 * object's class, so callers of the add methods don't pass it. The template at the end has no ids:
 * it collects handlers for one kind of subject and gives them back all together. None of these
 * classes declares a way to remove an entry, so what is added stays for the registry's lifetime.
 */
#pragma once

#include "presentation/tutorials/views/ITutorialCondition.h"
#include "presentation/tutorials/views/ITutorialDataProvider.h"
#include "presentation/tutorials/views/ITutorialEventHandler.h"
#include "presentation/tutorials/views/ITutorialModel.h"
#include "presentation/tutorials/views/TutorialDefinition.h"

#include <string>
#include <vector>

namespace KorvaneModules::ViewTutorials {

class TutorialConditionRegistry final : public ITutorialConditionRegistry {
public:
    void AddCondition(Ref<ITutorialCondition> condition) override;
    Ref<ITutorialCondition> GetConditionById(const std::string& conditionId) const override;

private:
    OrderedMap<std::string, Ref<ITutorialCondition>> conditions;
};

class TutorialModelRegistry final : public ITutorialModelRegistry {
public:
    void AddModel(Ref<ITutorialModel> model) override;
    Ref<ITutorialModel> GetModelById(const std::string& modelId) const override;

private:
    OrderedMap<std::string, Ref<ITutorialModel>> models;
};

class TutorialDataProviderRegistry final : public ITutorialDataProviderRegistry {
public:
    void AddDataProvider(Ref<ITutorialDataProvider> dataProvider) override;
    Ref<ITutorialDataProvider> GetDataProviderById(const std::string& dataProviderId) const override;

private:
    OrderedMap<std::string, Ref<ITutorialDataProvider>> dataProviders;
};

class TutorialViewEventHandlerRegistry final : public ITutorialViewEventHandlerRegistry {
public:
    void AddEventHandler(Ref<ITutorialViewEventHandler> eventHandler) override;
    // Null for an empty id as well as for an unknown one.
    Ref<ITutorialViewEventHandler> GetEventHandlerById(const std::string& eventHandlerId) const override;

private:
    OrderedMap<std::string, Ref<ITutorialViewEventHandler>> eventHandlers;
};

template <class T> class TutorialEventHandlerRegistry final : public ITutorialEventHandlerRegistry<T> {
public:
    using Handler = Ref<ITutorialEventHandler<T>>;

    void AddEventHandler(Handler eventHandler) override { eventHandlers.Add(eventHandler); }
    std::vector<Handler> GetRegisteredTutorialEventHandlers() const override
    {
        // A new vector, so the caller can go through it while handlers are being added to the
        // registry; those are not in it.
        return {eventHandlers.begin(), eventHandlers.end()};
    }

private:
    OrderedSet<Handler> eventHandlers;
};

using TutorialDefinitionEventHandlerRegistry = TutorialEventHandlerRegistry<TutorialDefinition>;
using TutorialStepEventHandlerRegistry = TutorialEventHandlerRegistry<ITutorialStep>;

} // namespace KorvaneModules::ViewTutorials
