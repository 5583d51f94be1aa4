#pragma once

#include "tools/service/Service.h"

namespace DevelopmentService {

/// As `Service::Route`, for the primary, the EU and the staging collector. The handler gets only bodies that are signed
/// with the build's key; they are answered with the code 0, others with one above it.
void RouteToCollectors(
    Service& service, const std::string& path, std::function<void(Exchange&, const Json& body)> handler);

} // namespace DevelopmentService
