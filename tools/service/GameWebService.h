#pragma once

#include "tools/service/Service.h"

namespace DevelopmentService {

/// Checks path, content type, context, signature and nonce, lets `handler` do the work, if there is one, and puts the
/// envelope round its result. A user's requests are signed with the "authSecret" of the document that the shelf "users"
/// holds under the context's "userId".
void AnswerAsGameWebService(Service& service, Exchange& exchange, const Service::EndpointHandler& handler);

} // namespace DevelopmentService
