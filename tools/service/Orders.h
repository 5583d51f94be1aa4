#pragma once

#include "tools/service/Service.h"

namespace DevelopmentService {

/// When an answer leaves.
struct Delivery {
    bool isMute = false;
    double delaySeconds = 0.0;
};

/// `./service order`: how the service misbehaves.
void AddOrderCommand(Service& service);

/// Answers the exchange as the order for its path says, or properly when there is none. A slow service does the work at
/// once and is late to tell; under all other orders the work isn't done.
Delivery AnswerAsOrdered(Service& service, Exchange& exchange);

} // namespace DevelopmentService
