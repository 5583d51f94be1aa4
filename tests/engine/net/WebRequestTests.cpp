/*
 * Drives WebRequest against servers on this machine and checks what it sends, what it hands back
 * and with which text it fails. Tests with a LocalServer give it a handler such as Echo or
 * RedirectOrEcho, let Exchange send a message and wait, and then compare the request's results
 * with what the server recorded. ExchangeForBytes opens a raw socket instead, for answers that
 * break off in the middle. Network keeps which service may be reached, so a server has to exist,
 * or be named with TalkToService, before a request is sent.
 */
#include "engine/net/WebRequest.h"

#include "engine/core/Workers.h"
#include "engine/net/Network.h"
#include "engine/testing/TestHost.h"
#include "tests/support/LocalServer.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>
#include <netinet/in.h>
#include <stdexcept>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

using namespace Engine;
using namespace testing;
using namespace std::string_literals;

namespace {

constexpr double Patience = 60.0; // seconds

// Blocks until the request is done or Patience runs out, so callers can read the results at once.
Engine::Ref<WebRequest> Exchange(WebMessage message)
{
    auto request = MakeRef<WebRequest>(std::move(message));
    request->SendAndWait(Patience);
    return request;
}

LocalServer::Answer Echo(const LocalServer::Request& request)
{
    // The method in front of the body shows both in one text, and a zero byte in the body survives
    // because the strings are joined by length.
    return {.body = request.method + " " + request.body, .headers = {{"X-Answer", "42"}}};
}

/// To the address that follows "/to/".
LocalServer::Answer RedirectOrEcho(const LocalServer::Request& request)
{
    // Points back to itself, so a client that follows it never arrives and has to stop by its own
    // count.
    if (request.target == "/circle")
        return {.status = 302, .headers = {{"Location", "/circle"}}};
    if (request.target.starts_with("/to/"))
        return {.status = 303, .body = "moved", .headers = {{"Location", request.target.substr(4)}}};
    return Echo(request);
}

/// The answer to a request whose server sends these bytes, whatever they mean, and hangs up.
Engine::Ref<WebRequest> ExchangeForBytes(const std::string& bytes)
{
    const int listener = socket(AF_INET, SOCK_STREAM, 0);
    // The port stays zero, so the system picks a free one.
    sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof place;
    if (listener < 0 || bind(listener, reinterpret_cast<sockaddr*>(&place), size) != 0 || listen(listener, 1) != 0)
        throw std::runtime_error("There is no port to listen on");
    // Reads back the port that was picked; without this the address below would name port 0.
    getsockname(listener, reinterpret_cast<sockaddr*>(&place), &size);
    // The thread borrows the bytes by reference, which holds because it is joined before this
    // function returns.
    std::thread server([listener, &bytes] {
        const int connection = accept(listener, nullptr, nullptr);
        if (connection < 0)
            return;
        std::string request;
        // Reads up to the blank line that ends the headers, or until the client hangs up. One byte
        // at a time is enough here and never reads past that line.
        for (char byte; !request.ends_with("\r\n\r\n") && recv(connection, &byte, 1, 0) == 1;)
            request += byte;
        // MSG_NOSIGNAL turns a client that has already hung up into a failed send; otherwise
        // SIGPIPE would end the whole test program.
        send(connection, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        close(connection);
    });
    const std::string address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
    // Has to come before the exchange, since even an address on this machine is turned down while
    // no service is named.
    Network::TalkToService(address);
    auto request = Exchange({.address = address});
    Network::TalkToNobody();
    // If the request never connected, the thread still waits in accept. On Linux this wakes it, so
    // that the join cannot hang. The listener is closed only after the join, while nobody uses its
    // number any more.
    shutdown(listener, SHUT_RDWR);
    server.join();
    close(listener);
    return request;
}

} // namespace

TEST(WebRequest, CarriesAddressBytesAndHeadersAsTheyAre)
{
    const LocalServer server(Echo);
    // The path holds "..", an escaped slash and a query to show that none of it is tidied up on
    // the way. The s suffix keeps the body's four bytes, which a plain literal would end at the
    // leading zero.
    const auto request = Exchange({.address = server.Address() + "/a/../b%2F?c=d",
        .method = "PUT",
        .body = "\0\xff\r\n"s,
        .headers = {{"x-MiXed", "One"}}});

    EXPECT_EQ(request->Error(), std::nullopt);
    EXPECT_EQ(request->Status(), 200);
    EXPECT_EQ(request->Text(), "PUT \0\xff\r\n"s);
    // Four bytes of "PUT " and four of the body.
    EXPECT_EQ(request->BytesReceived(), 8);
    EXPECT_EQ(request->Progress(), 1.0f);
    // The server wrote X-Answer, so the lookup has to ignore case.
    EXPECT_EQ(request->Header("x-answer"), "42");
    EXPECT_EQ(server.Requests().at(0).target, "/a/../b%2F?c=d");
    // The matcher wants exactly these three, so a header added by the client, such as a
    // User-Agent, fails the test.
    EXPECT_THAT(server.Requests().at(0).headers,
        UnorderedElementsAre(Pair("x-MiXed", "One"), testing::Key("Host"), testing::Key("Content-Length")));
    // A request is good for one exchange; sending it again is a mistake of the caller and throws.
    EXPECT_THROW(request->Send(), std::logic_error);

    // Names and values are escaped, the separators are not: the space becomes %20, the ampersand
    // in the value %26, and the umlaut its two UTF-8 bytes.
    EXPECT_EQ(Exchange(WebMessage::PostOf(server.Address(), {{"a b", "1&2"}, {"c", "ä"}}))->Text(),
        "POST a%20b=1%262&c=%C3%A4");
}

TEST(WebRequest, HasAnErrorTextFromStatus400OnAndKeepsTheBody)
{
    const LocalServer server([](const LocalServer::Request&) { return LocalServer::Answer{503, "later"}; });
    const auto request = Exchange({.address = server.Address()});
    // The exchange itself succeeded, so status and body remain readable beside the error.
    EXPECT_THAT(request->Error(), testing::Optional(HasSubstr("503")));
    EXPECT_EQ(request->Status(), 503);
    EXPECT_EQ(request->Text(), "later");
}

TEST(WebRequest, FailsWhereverTheAnswerIsCutOff)
{
    const std::string whole = "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\ncoins";
    // The whole answer has to pass first, or the failures below would prove nothing about the cut.
    EXPECT_EQ(ExchangeForBytes(whole)->Error(), std::nullopt);
    // Cuts at 0, 17, 25, 38 and 42 of 43 bytes: before anything, after the status line, inside a
    // header's name, before the body and one byte short of its end.
    for (const size_t length :
        {size_t(0), whole.find("\r\n") + 2, whole.find("Length"), whole.find("coins"), whole.size() - 1}) {
        SCOPED_TRACE(whole.substr(0, length));
        const auto request = ExchangeForBytes(whole.substr(0, length));
        EXPECT_NE(request->Error(), std::nullopt);
        // Even the four bytes "coin" of the last case are not handed out as if they were the text.
        EXPECT_EQ(request->Text(), "");
    }
}

TEST(WebRequest, AcceptsOnlyATrustedCertificateForTheHost)
{
    using enum LocalServer::Certificate;
    for (const LocalServer::Certificate certificate : {Trusted, Unknown, ForAnotherHost}) {
        SCOPED_TRACE(static_cast<int>(certificate));
        const LocalServer server(Echo, certificate);
        const auto request = Exchange({.address = server.Address()});
        EXPECT_EQ(request->Error().has_value(), certificate != Trusted);
        // With a bad certificate the connection ends before the request is sent, so the server
        // records none.
        EXPECT_EQ(server.Requests().size(), certificate == Trusted ? 1u : 0u);
    }
}

TEST(WebRequest, RefusesUnsafeAddressesBeforeAnyConnectionAndAfterARedirect)
{
    const LocalServer server(RedirectOrEcho);
    // The second only begins like the loopback address, and in the third "localhost" is a user
    // name in front of the real host. A check of the address by its beginning would let both pass.
    for (const std::string address : {"http://192.0.2.1/", "http://127.0.0.1.example.invalid/",
             "http://localhost@example.invalid/", "file:///etc/passwd", "ftp://localhost/"}) {
        SCOPED_TRACE(address);
        WebRequest direct({.address = address});
        // There is no wait here: the refusal has to be known as soon as Send returns.
        direct.Send();
        EXPECT_THAT(direct.Error(), testing::Optional(StartsWith("Refused")));
        const auto redirected = Exchange({.address = server.Address() + "/to/" + address});
        EXPECT_THAT(redirected->Error(), testing::Optional(StartsWith("Refused")));
    }
    // The line break in the value would otherwise start a second header of its own.
    EXPECT_THAT(Exchange({.address = server.Address(), .headers = {{"A", "b\r\nC: d"}}})->Error(),
        testing::Optional(StartsWith("Refused")));
    EXPECT_THAT(Exchange({.address = server.Address() + "/circle"})->Error(), testing::Optional(HasSubstr("Too many")));
}

TEST(WebRequest, RedirectsKeepMethodAndBodyButNeverLeaveHttps)
{
    const LocalServer plain(RedirectOrEcho);
    const LocalServer secure(RedirectOrEcho, LocalServer::Certificate::Trusted);
    // Going up from http to https is allowed. The Authorization header was meant for the first
    // server and must not reach the second.
    const auto up = Exchange({.address = plain.Address() + "/to/" + secure.Address(),
        .method = "POST",
        .body = "coins",
        .headers = {{"Authorization", "for the first only"}}});
    EXPECT_EQ(up->Text(), "POST coins");
    EXPECT_EQ(FindHeader(secure.Requests().at(0).headers, "Authorization"), std::nullopt);

    EXPECT_THAT(Exchange({.address = secure.Address() + "/to/" + plain.Address()})->Error(),
        testing::Optional(HasSubstr("from https to http")));
    // Still only the request from the first exchange: the step down to http was refused before a
    // connection was made.
    EXPECT_THAT(plain.Requests(), SizeIs(1));
}

TEST(WebRequest, HandsALargeBodyToItsReceiverUpToTheLimit)
{
    const LocalServer server([](const LocalServer::Request&) { return LocalServer::Answer{.flood = 3 << 20}; });
    // Shared, because the message is copied for each exchange and every copy of the receiver has
    // to add to the same count.
    const auto count = std::make_shared<size_t>();
    WebMessage message{.address = server.Address(), .receiver = [count](auto piece) { *count += piece.size(); }};
    // What goes to a receiver is not kept as text as well.
    EXPECT_THAT(Exchange(message)->Text(), IsEmpty());
    EXPECT_EQ(*count, 3u << 20);

    // The server still sends 3 MiB, so the limit of 2 MiB is passed on the way.
    message.sizeLimit = 2 << 20;
    EXPECT_THAT(Exchange(message)->Error(), testing::Optional(HasSubstr("longer than")));
    // An exception from the receiver ends the exchange and its message becomes the error text.
    message.receiver = [](std::string_view) { throw std::runtime_error("The disk is full"); };
    EXPECT_EQ(Exchange(message)->Error(), "The disk is full");
}

TEST(WebRequest, ToAMuteServerEndsByItsLimitOrWithTheApplication)
{
    const TestService service;
    service.Order("/ mute");
    const WebMessage message{.address = service.Address()};
    WebRequest impatient(message);
    impatient.SendAndWait(0.05);
    EXPECT_EQ(impatient.Error(), "Timed out");

    TestHost host;
    const auto request = MakeRef<WebRequest>(message);
    // Sent without a limit of its own, the request is still open after 100 seconds of the host's
    // time.
    request->Send();
    host.Run(100.0f);
    EXPECT_FALSE(request->IsDone());
    // This worker blocks in a wait of up to an hour, so quitting has to break the wait off as well
    // as the open request.
    const auto worker = Workers::RunLoop([message](const auto&) { WebRequest(message).SendAndWait(3600.0); });
    host.QuitAndRestart();
    EXPECT_EQ(request->Error(), "Aborted");
    EXPECT_TRUE(worker->IsDone());
}

TEST(Network, IsReachableWithAServiceOnThisMachineAndThenReachesNoOther)
{
    // No service exists yet, so Locate gives back the address it was handed and requests fail.
    EXPECT_EQ(Network::CurrentReachability(), Reachability::None);
    EXPECT_EQ(Network::Locate("https://example.invalid", "/eu"), "https://example.invalid");
    EXPECT_THAT(Exchange({.address = "http://127.0.0.1:1"})->Error(), testing::Optional(HasSubstr("nobody")));

    const LocalServer server(Echo);
    EXPECT_EQ(Network::CurrentReachability(), Reachability::LocalNetwork);
    // Once a local server exists it takes the place of the given address, and the path is appended
    // to its own.
    EXPECT_EQ(Network::Locate("https://example.invalid", "/eu"), server.Address() + "/eu");
    EXPECT_THAT(Exchange({.address = "https://192.0.2.1"})->Error(), testing::Optional(HasSubstr("stands in")));
}
