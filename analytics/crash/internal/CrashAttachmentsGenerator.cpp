/*
 * Turns the registered providers into one JSON text or into separate parts, and puts a provider's
 * exception into the result instead of passing it on. Both methods work on a copy of the provider
 * list and ask each provider through `DataOrException`.
 */
#include "analytics/crash/internal/CrashAttachmentsGenerator.h"

#include "engine/core/Guard.h"
#include "runtime/json/JsonText.h"

#include <fmt/format.h>

namespace KorvaneModules::CrashReporting {

namespace {

std::string DataOrException(ICrashAttachmentDataProvider& provider)
try {
    return provider.GetData();
} catch (...) {
    return CurrentExceptionText();
}

} // namespace

CrashAttachmentsGenerator::CrashAttachmentsGenerator(Ref<ICrashAttachmentDataProviderRegistry> registry)
    : registry(std::move(registry))
{
}

// A provider whose `GetName` throws costs the whole JSON text here, since the loop ends; one whose
// `GetData` throws costs only its own part.
std::string CrashAttachmentsGenerator::SerializeAttachments() const
try {
    JsonTable parts;
    for (const Ref<ICrashAttachmentDataProvider>& provider : Providers())
        parts.Set(provider->GetName(), DataOrException(*provider));
    return toJson(parts);
} catch (...) {
    return "Failed to serialize attachments: " + CurrentExceptionText();
}

CrashAttachmentsGenerator::Parts CrashAttachmentsGenerator::SerializeAttachmentsInParts() const
{
    Parts parts;
    for (const Ref<ICrashAttachmentDataProvider>& provider : Providers()) {
        // Inside the loop, so a failing name costs one part and the next provider is still asked.
        try {
            parts.Set(provider->GetName(), DataOrException(*provider));
        } catch (...) {
            parts.Set("brokenAttachment", CurrentExceptionText());
        }
    }
    return parts;
}

ICrashAttachmentDataProviderRegistry::Providers CrashAttachmentsGenerator::Providers() const
try {
    return registry->GetAll();
} catch (...) {
    return {}; // An empty attachment still tells that there was a crash.
}

// Only of use inside a `catch`: elsewhere `std::current_exception()` is null.
std::string CurrentExceptionText()
{
    const Engine::ExceptionReport report = Engine::Guard::Describe(std::current_exception());
    return fmt::format("{}: {}\n{}", report.typeName, report.message, report.stack.Text());
}

} // namespace KorvaneModules::CrashReporting
