/*
 * Implements the lookups on an event's definition and the JSON mapping of its parts. Parameters
 * and buckets are kept in plain vectors, so lookups by name search them in order and the
 * dictionaries are built anew on each call. A plain name leads to an encoded one through
 * GetEncodedName, and the dictionaries lead the other way.
 */
#include "analytics/events/EventDefinition.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

// One loop serves parameters and buckets alike: the member pointer picks which text goes under the
// encoded name. With ParameterName, an entry encoded as "s_param3" and called "GameItemId" becomes
// "s_param3" to "GameItemId".
template <class Info> EventDefinition::Texts ByEncodedName(const std::vector<Info>& infos, std::string Info::* text)
{
    EventDefinition::Texts texts;
    for (const Info& info : infos)
        texts.Set(info.EncodedName, info.*text);
    return texts;
}

} // namespace

std::optional<ParameterValueType> ParameterInfo::ParameterType() const
{
    // The type must be present before it is dereferenced below. A name that is present but unknown
    // is no error here and yields no value.
    if (!ParameterTypeString)
        throw std::invalid_argument("The description of the parameter " + ParameterName + " names no type");
    return TypeNamed(*ParameterTypeString);
}

void ParameterInfo::Describe(TypeDescription<ParameterInfo>& type)
{
    // The type is stored as its text, so an unknown type name survives reading and shows only when
    // ParameterType is called.
    type.Json<&ParameterInfo::EncodedName>("encodedName")
        .Json<&ParameterInfo::ParameterName>("parameterName")
        .Json<&ParameterInfo::ParameterTypeString>("parameterType")
        .Json<&ParameterInfo::Description>("description")
        .Json<&ParameterInfo::IsPersonal>("isPersonal")
        .Json<&ParameterInfo::Required>("required");
}

void GlobalStateParamInfo::Describe(TypeDescription<GlobalStateParamInfo>& type)
{
    type.Json<&GlobalStateParamInfo::EncodedName>("encodedName")
        .Json<&GlobalStateParamInfo::ParameterName>("parameterName");
}

void EventDefinition::ChangeReasonContainer::Describe(TypeDescription<ChangeReasonContainer>& type)
{
    type.Json<&ChangeReasonContainer::Reason>("reason")
        .Json<&ChangeReasonContainer::Developer>("developer")
        .Json<&ChangeReasonContainer::Stakeholder>("stakeholder");
}

// The pointer leads into Parameters, so adding a parameter may leave it dangling. Use it before
// the list changes. Of two entries with the same name the first is found.
const ParameterInfo* EventDefinition::GetParameter(std::string_view parameterName) const
{
    const auto found = std::ranges::find(Parameters, parameterName, &ParameterInfo::ParameterName);
    return found == Parameters.end() ? nullptr : &*found;
}

std::optional<std::string> EventDefinition::GetEncodedName(std::string_view parameterName) const
{
    // Parameters come first, so a bucket with the same name as a parameter is not reached.
    if (const ParameterInfo* const parameter = GetParameter(parameterName))
        return parameter->EncodedName;
    const auto bucket = std::ranges::find(GlobalStateParams, parameterName, &GlobalStateParamInfo::ParameterName);
    return bucket == GlobalStateParams.end() ? std::nullopt : std::optional(bucket->EncodedName);
}

EventDefinition::Texts EventDefinition::GetParameterDictionary() const
{
    return ByEncodedName(Parameters, &ParameterInfo::ParameterName);
}

EventDefinition::Texts EventDefinition::GetGlobalStateParameterDictionary() const
{
    return ByEncodedName(GlobalStateParams, &GlobalStateParamInfo::ParameterName);
}

// A parameter without a description still has an entry, with an empty text.
EventDefinition::Texts EventDefinition::GetParameterDescriptions() const
{
    return ByEncodedName(Parameters, &ParameterInfo::Description);
}

EventDefinition::Texts EventDefinition::GetPersonalParameters() const
{
    Texts names;
    // The result holds names, not values: the encoded name leads to the plain name of each
    // parameter marked personal.
    for (const ParameterInfo& parameter : Parameters) {
        if (parameter.IsPersonal)
            names.Set(parameter.EncodedName, parameter.ParameterName);
    }
    return names;
}

void EventDefinition::Describe(TypeDescription<EventDefinition>& type)
{
    // These keys are the format of a stored definition, so changing one makes definitions written
    // earlier no longer match.
    type.Json<&EventDefinition::Parameters>("parameters")
        .Json<&EventDefinition::Hash>("hash")
        .Json<&EventDefinition::HashBasis>("hashBasis")
        .Json<&EventDefinition::EventName>("eventName")
        .Json<&EventDefinition::EventCategory>("eventCategory")
        .Json<&EventDefinition::EventModule>("eventModule")
        .Json<&EventDefinition::EventDescription>("eventDescription")
        .Json<&EventDefinition::ValidationRequired>("validationRequired")
        .Json<&EventDefinition::DefaultParameterNames>("defaultParameterNames")
        .Json<&EventDefinition::UnregisteredDeviceEvent>("unregisteredDeviceEvent")
        .Json<&EventDefinition::GlobalStateParams>("globalStateParams")
        .Json<&EventDefinition::ChangeReason>("changeReason");
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
