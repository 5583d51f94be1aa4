/*
 * Builds the record of a normal event: its own parameters first, then either the ids of the
 * buckets or the facts about the device, and last the default parameters. The specification
 * chooses between the two middle parts. The validator is used twice, early to note required values
 * that are missing and at the end to check the finished record. A missing value doesn't stop the
 * event from being built.
 */
#include "analytics/state/internal/NormalEventFactory.h"

#include <algorithm>
#include <iterator>

namespace KorvaneModules::KorvaneAnalyticsModule {

std::vector<Parameter> GlobalStateEventIdsParameterFactory::CreateForNormalEvent() const
{
    std::vector<Parameter> parameters;
    // The ids are read at each call, so an event refers to the ids that the buckets have at that
    // moment.
    for (const Ref<GlobalStateBucket>& bucket : buckets->GetAllBuckets())
        parameters.push_back(
            {bucket->GlobalStateEventName(), ids->Get(*bucket).ToFarmHash(), ParameterValueType::Int64});
    return parameters;
}

// The device facts are copied out of `application` here, once, so later changes to it don't reach
// the events. The version code becomes text: 42 is sent as "42".
NormalEventFactory::NormalEventFactory(Ref<IParameterValueRepository> parameterValues,
    Ref<NormalEventValidator> validator, Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered,
    GlobalStateEventIdsParameterFactory bucketIds, Ref<IDefaultParameterFactory> defaultParameters,
    const ApplicationData& application)
    : parameterValues(std::move(parameterValues))
    , validator(std::move(validator))
    , isUnregistered(std::move(isUnregistered))
    , bucketIds(std::move(bucketIds))
    , defaultParameters(std::move(defaultParameters))
    , deviceFacts{
          {"userId", application.UserId, ParameterValueType::String},
          {"platform", application.Platform, ParameterValueType::String},
          {"versionName", application.VersionName, ParameterValueType::String},
          {"versionCode", std::to_string(application.VersionCode), ParameterValueType::String},
      }
{
}

Event NormalEventFactory::BuildEventData(
    const Engine::AnyRef& eventObject, double eventTimestamp, int64_t sessionId) const
{
    Event event{parameterValues->GetEventName(eventObject.Type())};
    std::vector<EventDefinitionParameter> own = parameterValues->GetParameters(eventObject);
    // Must come before the loop below, which moves the names and values out of `own`.
    validator->HandleMissingRequiredParameters(event.Name, own, eventObject.Type());

    std::vector<Parameter>& encoded = event.EncodedParameters;
    encoded.reserve(own.size() + deviceFacts.size());
    for (EventDefinitionParameter& parameter : own)
        encoded.push_back({std::move(parameter.Name), std::move(parameter.Value), parameter.ValueType});
    // With three own parameters and two buckets, a normal event gets 3 + 2 = 5 encoded parameters.
    // An unregistered device event gets 3 + 4 = 7, with the four device facts and no bucket ids.
    // The facts are copied, not moved, because the next such event needs them too.
    if (isUnregistered->IsFulfilled(event.Name)) {
        std::ranges::move(bucketIds.CreateForUnregisteredDeviceEvent(), std::back_inserter(encoded));
        std::ranges::copy(deviceFacts, std::back_inserter(encoded));
    } else {
        std::ranges::move(bucketIds.CreateForNormalEvent(), std::back_inserter(encoded));
    }

    event.DefaultParameters =
        defaultParameters->GetDefaultParametersForNormalEvent(event.Name, eventTimestamp, sessionId);
    // Comes last, because the check concerns the default parameters that were set just above.
    validator->ValidateEvent(event);
    return event;
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
