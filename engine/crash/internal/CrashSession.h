#pragma once

#include "engine/crash/CrashSdk.h"

#include <deque>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <set>
#include <string>

namespace Engine {

/// What a report says of the run in which it came about.
struct CrashSession {
    struct Message {
        std::string text;
        CrashSdk::Severity severity;
        std::optional<CrashSdk::Properties> properties;
    };
    struct Exception {
        std::string message;
        std::string stack;
    };

    std::string appId;
    std::string userId;
    CrashSdk::Properties properties;
    std::set<std::string> openViews;
    std::deque<std::string> breadcrumbs;
    std::deque<Message> messages;
    /// Until it is reported. If a signal ends the process first, the two make one report.
    std::optional<Exception> exception;

    // The oldest makes room.
    void AddBreadcrumb(std::string breadcrumb);
    void AddMessage(Message message);

    /// With the version of the game and the facts of the device.
    nlohmann::json ToJson() const;
};

/// What is sent.
struct CrashReport {
    /// By which the receiver knows one that comes twice.
    std::string id;
    std::string body;
};

CrashReport ToCrashReport(nlohmann::json contents);
/// Bytes that are no UTF-8 are replaced: an exception may say anything.
std::string ToOneLine(const nlohmann::json& document);

} // namespace Engine
