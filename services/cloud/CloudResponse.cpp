/*
 * Turns the text of an answer into an envelope and a typed result. SetBody has a worker run Parse
 * and takes over its content when that has ended; the getters read from this content. Parse reads
 * the envelope field by field and the result only if no field was bad. Faults end up as a return
 * code and a text, so callers need to check just those.
 */
#include "services/cloud/CloudResponse.h"

#include "engine/text/NumberText.h"
#include "engine/types/TypeDescription.h"
#include "runtime/json/JsonSerializer.h"
#include "runtime/tools/ThreadEnumerator.h"
#include "services/cloud/internal/LogCategory.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

using JSON::DataError;

namespace {

// None for text that can't be read as a JSON object, which leaves the response without an
// envelope.
std::optional<JsonTable> ReadTable(const std::string& text)
{
    try {
        return hashtableFromJson(text);
    } catch (const DataError&) {
        return std::nullopt;
    }
}

// Throws for a returnCode such as "abc", while "12" in quotes is passed on to the serializer.
void ReadField(CloudResponseObject& envelope, const std::string& key, const JsonValue& value)
{
    // The serializer would take any text for 0, which is success.
    if (key == "returnCode" && value.As<std::string>() && !Engine::NumberText::ParseInt32(value.ToText()))
        throw DataError("returnCode: The value is no number");
    JsonSerializer::ApplyHashtableToObject(envelope, {{key, value}});
}

} // namespace

void CloudResponseObject::NonceData::Describe(TypeDescription<NonceData>& type)
{
    type.Json<&NonceData::Session>("session").Json<&NonceData::Value>("value");
}

void CloudResponseObject::Describe(TypeDescription<CloudResponseObject>& type)
{
    type.Json<&CloudResponseObject::ServerTime>("time")
        .Json<&CloudResponseObject::MetaData>("metaData")
        .Json<&CloudResponseObject::Nonce>("nonce")
        .Json<&CloudResponseObject::ReturnCode>("returnCode")
        .Json<&CloudResponseObject::ErrorInfo>("errorInfo");
}

CloudResponseBase::CloudResponseBase(Engine::TypeId resultType)
    : resultType(resultType)
{
}

Fibers::Routine CloudResponseBase::SetBody(std::string body)
{
    text = MakeRef<std::string>(std::move(body));
    const auto parsed = MakeRef<Content>();
    co_yield RuntimeTools::ThreadEnumerator().Run(
        [parsed, text = text, resultType = resultType] { *parsed = Parse(*text, resultType); });
    // Assigned back on the routine's side, so until the worker is done the getters see the earlier
    // content.
    content = std::move(*parsed);
    if (!content.fault.empty())
        Log::Error(LogCategory::Instance(), [this] { return content.fault; });
}

CloudResponseBase::Content CloudResponseBase::Parse(const std::string& text, Engine::TypeId resultType)
{
    std::optional<JsonTable> table = ReadTable(text);
    if (!table)
        return {};
    Content content{MakeRef<CloudResponseObject>()};
    const auto attempt = [&content](const auto& read) {
        try {
            read();
        } catch (const DataError& error) {
            // A later bad field replaces the fault of an earlier one, so the last is reported.
            content.fault = std::string("The answer can't be read: ") + error.what();
        }
    };

    // One by one: a bad field must not cost the nonce, or hide why the service has refused.
    for (const char* key : {"time", "metaData", "nonce", "returnCode", "errorInfo"}) {
        // A key that is absent is no fault: the envelope keeps its default, which is -1 for
        // returnCode.
        if (const JsonValue* const value = table->Find(key))
            attempt([&] { ReadField(*content.envelope, key, *value); });
    }
    if (content.fault.empty()) {
        attempt([&] {
            // The table is moved from here, so nothing may read it after this step.
            content.result = JsonSerializer::HashtableToObject(resultType, std::move(*table));
            if (!content.result)
                throw DataError("It names a class that is no " + Engine::SimpleTypeName(resultType));
        });
    }

    // A fault overrides a success or the default -1, but not a refusal by the service. With a
    // fault, 0 becomes UnexpectedError and takes the fault as its text, while -7 stays -7 with the
    // envelope's own text.
    if (int32_t& code = content.envelope->ReturnCode; !content.fault.empty() && code >= -1) {
        code = static_cast<int32_t>(ReturnCode::UnexpectedError);
        content.envelope->ErrorInfo = content.fault;
    }
    return content;
}

int32_t CloudResponseBase::GetReturnCode() const
{
    // Without an envelope, before a body is read or when it was no JSON object, the response
    // counts as UnexpectedError.
    return content.envelope ? content.envelope->ReturnCode : static_cast<int32_t>(ReturnCode::UnexpectedError);
}

std::string CloudResponseBase::GetErrorInfo() const
{
    return content.envelope ? content.envelope->ErrorInfo : "No response data available - errorInfo not available";
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
