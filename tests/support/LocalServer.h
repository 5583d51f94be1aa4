#pragma once

#include "engine/net/WebRequest.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

/// A web server in the test's own process, for answers that the development service never gives: redirects, floods,
/// certificates. While it lives it stands in for everything outside.
class LocalServer {
public:
    struct Request {
        std::string method;
        /// Path and query as they were sent.
        std::string target;
        Engine::WebHeaders headers;
        std::string body;
    };
    struct Answer {
        int status = 200;
        std::string body;
        Engine::WebHeaders headers;
        /// That many spaces follow the body, and the length isn't told beforehand.
        int64_t flood = 0;
    };
    /// For "localhost" and "bucket.storage.localhost", unless for another host. All but the unknown one are trusted.
    enum class Certificate { None, Trusted, Unknown, ForAnotherHost };

    /// `answer` is called on the server's threads.
    explicit LocalServer(std::function<Answer(const Request&)> answer, Certificate certificate = Certificate::None);
    ~LocalServer();

    /// "http://localhost:PORT", or with https.
    std::string Address() const;
    int Port() const;
    std::vector<Request> Requests() const;

private:
    struct State;
    std::unique_ptr<State> state;
};
