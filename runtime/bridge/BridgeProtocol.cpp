#include "runtime/bridge/BridgeProtocol.h"

#if QUARLOW_DEVELOPMENT

#include "runtime/json/JsonText.h"

namespace KorvaneModules::LocalProcessBridge::Common {

std::string ActionContainer::ToJson() const
{
    constexpr int Indent = 2;
    const JsonTable message{{"Action", Action}, {"Arguments", JsonList(Arguments.begin(), Arguments.end())}};
    return JsonText::Write(message, true, Indent);
}

} // namespace KorvaneModules::LocalProcessBridge::Common

#endif
