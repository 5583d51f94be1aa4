/*
 * Runs the TCP client against small loopback servers that act as editors, stay silent or break the
 * connection. A SmallServer reads one request and leaves the answer to its handler; ServersInARow
 * places several on neighbouring ports, because the client searches upwards from a first port for
 * the editor of its project. The tests follow that search, then requests to the editor found or to
 * a chosen port, and last what becomes of unanswered requests at shutdown.
 */
#include "runtime/bridge/TcpClient.h"

#if QUARLOW_DEVELOPMENT

#include "engine/core/WorkCancelled.h"
#include "engine/net/LocalConnection.h"
#include "runtime/json/JsonText.h"
#include "tests/support/PackageLog.h"

#include <future>
#include <gmock/gmock.h>
#include <list>
#include <netinet/in.h>
#include <poll.h>
#include <semaphore>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

using namespace KorvaneModules::LocalProcessBridge::Client;

namespace {

/// A busy machine may let a server of these tests wait for longer than the client does by itself.
constexpr std::chrono::seconds Patience{3};

/// Answers each request on one port of the loopback address.
class SmallServer {
public:
    using Handler = std::function<void(int connection, const std::string& request)>;

    /// Port 0: any.
    SmallServer(int wantedPort, Handler handler)
    {
        sockaddr_in address{AF_INET, htons(static_cast<uint16_t>(wantedPort)), {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        // On failure port stays 0 and no thread starts, which is how ServersInARow learns that the
        // port was taken.
        if (bind(listener, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(listener, 8) != 0)
            return;
        // Asks for the real port, since a wanted port of 0 lets the system pick one.
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        // The thread keeps this, so a server must stay at its address for life.
        thread = std::thread([this, handler = std::move(handler)] { Serve(handler); });
    }
    ~SmallServer()
    {
        // Wakes the thread out of accept, which then fails and ends the loop. The listener is
        // closed only after the join, so the thread never uses a closed descriptor.
        shutdown(listener, SHUT_RDWR);
        if (thread.joinable())
            thread.join();
        close(listener);
    }

    int port = 0; // 0: it was taken

private:
    void Serve(const Handler& handler) const
    {
        // Serves one connection at a time: a handler that waits holds up the next client, and the
        // connection closes once the handler returns.
        for (int connection; (connection = accept(listener, nullptr, nullptr)) >= 0; close(connection)) {
            std::string request;
            // A request ends at its first closing brace, so requests with nested objects or braces
            // in their arguments would be cut short.
            for (char byte; !request.ends_with('}') && recv(connection, &byte, 1, 0) == 1;)
                request += byte;
            if (!request.empty())
                handler(connection, request);
        }
    }

    const int listener = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread;
};

/// Knows its project, echoes "Echo", and answers all else at length.
SmallServer::Handler EditorOf(std::string project)
{
    return [project = std::move(project)](int connection, const std::string& request) {
        const std::string action = (*hashtableFromJson(request))["Action"].ToText();
        // The long answer has 100,002 bytes, since the final ü takes two in UTF-8; a client that
        // stops after one read would lose the end.
        const std::string answer = action == "GetEditorProject" ? project
            : action == "Echo"                                  ? request
                                                                : std::string(100'000, 'x') + "ü";
        // MSG_NOSIGNAL turns a client that has hung up into a failed send instead of a signal that
        // would end the test process.
        send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
    };
}

void ResetConnection(int connection, const std::string&)
{
    // Lingering for zero seconds makes the close in Serve reset the connection, so the client
    // meets an error instead of an orderly end.
    const linger atOnce{1, 0};
    setsockopt(connection, SOL_SOCKET, SO_LINGER, &atOnce, sizeof atOnce);
}

/// On ports that follow each other, wherever so many are free.
std::list<SmallServer> ServersInARow(const std::vector<SmallServer::Handler>& handlers)
{
    // A list, because servers cannot move while their threads hold their addresses.
    std::list<SmallServer> servers;
    while (servers.size() < handlers.size()) {
        const int wanted = servers.empty() ? 0 : servers.back().port + 1;
        // The index is read before the new server is added, so it picks that server's own handler.
        // If a port is taken, all servers go and the row starts again elsewhere.
        if (servers.emplace_back(wanted, handlers[servers.size()]).port == 0)
            servers.clear();
    }
    return servers;
}

template <class Result> Result Awaited(const Engine::Ref<Engine::ResultTask<Result>>& task)
{
    Engine::Workers::Finish();
    return task->Get();
}

} // namespace

TEST(BridgeClient, GoesOnWithTheNextPortAndClosesAQueryThatIsGivenUp)
{
    // Declared before the servers, so it still exists while their threads are being joined.
    std::promise<void> hungUp;
    const auto staySilent = [&](int connection, const std::string&) {
        // Receiving 0 bytes means that the client closed its end, which is the giving up this test
        // waits for.
        if (char byte; recv(connection, &byte, 1, 0) == 0)
            hungUp.set_value();
    };
    const auto servers = ServersInARow({ResetConnection, staySilent, EditorOf("/games/toys")});
    const PackageLog log;

    // The path must be reduced to /games/toys before it can match the third server's answer.
    const auto client = Awaited(TcpClientFactory::Create("/games/other/../toys", servers.front().port, Patience));
    EXPECT_EQ(client->RunAction("GetEditorProject", {}), "/games/toys");
    EXPECT_EQ(hungUp.get_future().wait_for(std::chrono::seconds(30)), std::future_status::ready);
    EXPECT_THAT(log.Lines("Failed to connect to port"), testing::SizeIs(2));
}

TEST(BridgeClient, TellsEditorsApartSendsIndentedJsonAndReadsLongAnswersWhole)
{
    // The first project begins with the wanted name, so comparing only the beginning would settle
    // on the wrong editor.
    const auto servers = ServersInARow({EditorOf("/games/toys2"), EditorOf("/games/toys"), ResetConnection});
    const int first = servers.front().port;
    TcpClient client;
    client.Initialize("/games/toys", first, Patience);

    const std::string request = client.RunAction("Echo", {"größer", "\"2\""});
    EXPECT_EQ(hashtableFromJson(request), (JsonTable{{"Action", "Echo"}, {"Arguments", JsonList{"größer", "\"2\""}}}));
    EXPECT_THAT(request, testing::HasSubstr("\n  \"Action\""));
    EXPECT_EQ(Awaited(client.RunActionAsync("Dump", {})), std::string(100'000, 'x') + "ü");
    // Port -1 means the editor found by Initialize; an explicit port is asked whatever its
    // project.
    EXPECT_EQ(client.RunAction("GetEditorProject", {}, -1), "/games/toys");
    EXPECT_EQ(client.RunAction("GetEditorProject", {}, first), "/games/toys2");
    EXPECT_THROW(client.RunAction("Echo", {}, first + 2), Engine::SocketError);
    EXPECT_THROW(Awaited(client.RunActionAsync("Echo", {}, first + 2)), Engine::SocketError);
}

TEST(BridgeClient, ActionsThatAreNeverAnsweredHoldUpNeitherOtherWorkNorTheQuit)
{
    std::counting_semaphore<> asked(0);
    const SmallServer server(0, [&](int connection, const std::string&) {
        asked.release();
        // A hang-up also makes the connection readable, so poll returns 1 when the client lets go
        // and 0 if 30 seconds pass first.
        pollfd hangUp{connection, POLLIN, 0};
        EXPECT_EQ(poll(&hangUp, 1, 30'000), 1);
    });
    std::vector<ITcpClient::Answer> answers;
    // Each client is a temporary that is gone after this line, while its action is still pending.
    for (int i = 0; i < 5; ++i)
        answers.push_back(TcpClient().RunActionAsync("Think", {}, server.port));
    // Waits until one request has really arrived, so the work below competes with actions under
    // way.
    asked.acquire();

    std::promise<void> worked;
    Engine::Workers::Run([&worked] { worked.set_value(); });
    // Would block for good if the pending actions occupied all workers.
    worked.get_future().wait();

    Engine::Workers::Shutdown();
    for (const ITcpClient::Answer& answer : answers)
        EXPECT_THROW(answer->Get(), Engine::WorkCancelled);
}

TEST(BridgeClient, GivesUpAfterNinePorts)
{
    // Wrong editors fill first to first + 8 and the right one sits at first + 9. A search from
    // first ends one port short; from first + 1 it is the ninth port tried.
    std::vector<SmallServer::Handler> editors(9, EditorOf("/games/other"));
    editors.push_back(EditorOf("/games/toys"));
    const auto servers = ServersInARow(editors);
    const int first = servers.front().port;
    EXPECT_THROW(Awaited(TcpClientFactory::Create("/games/toys", first, Patience)), LocateTcpServerException);
    EXPECT_NO_THROW(Awaited(TcpClientFactory::Create("/games/toys", first + 1, Patience)));
}

#endif
