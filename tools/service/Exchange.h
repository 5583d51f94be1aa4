#pragma once

#include "tools/service/Storage.h"

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace DevelopmentService {

/// One request, the answer that a role gives to it, and what the log says of both.
struct Exchange {
    // The request.
    std::string method;
    /// Decoded, without the query.
    std::string path;
    std::map<std::string, std::string> query;
    /// Names in lower case.
    std::map<std::string, std::string> headers;
    std::string body;
    /// Such as "http://127.0.0.1:40123", for answers that name addresses.
    std::string serviceAddress;
    /// What `./service order PATH code N` wants in place of the work. The game's web service and the collectors have
    /// codes.
    std::optional<int> orderedCode;

    // The answer.
    int status = 200;
    std::string contentType = "application/json";
    std::map<std::string, std::string> answerHeaders;
    std::string answer;
    /// Sent piece by piece in place of `answer`.
    std::filesystem::path answerFile;

    // The log. Nothing secret belongs here.
    /// The device's id; the log shows a short name for it.
    std::string deviceId;
    /// What mattered; each note gets a line of its own.
    std::vector<std::string> notes;
    /// Empty: the status.
    std::string outcome;

    /// Empty when there is none.
    std::string Header(const std::string& lowerCaseName) const
    {
        const auto found = headers.find(lowerCaseName);
        return found == headers.end() ? "" : found->second;
    }
};

/// A request to the game's web service whose context, signature and nonce have passed.
struct Call {
    Exchange& exchange;
    const Json& body;
    const Json& context;
    /// As kept on the shelf "devices" under `exchange.deviceId`: "_id", "playerId", "installId" and more.
    const Json& device;

    /// Stands beside the envelope in the answer.
    Json result = Json::object();
    int returnCode = 0;

    void Note(std::string whatMattered) { exchange.notes.push_back(std::move(whatMattered)); }
    void Fail(int code, const std::string& errorInfo)
    {
        returnCode = code;
        result["errorInfo"] = errorInfo;
        Note(errorInfo);
    }
};

} // namespace DevelopmentService
