#pragma once

#include "tests/boot/monkey/News.h"

namespace MonkeyPlay {

class Phone;

/// Whatever fingers, keys, the phone and the service can do to the game, at random.
class Mischief {
public:
    explicit Mischief(Phone& phone);

    /// One thing with the phone, in less than a second.
    void DoSomething();
    /// Lifts all fingers and keys, and gives the screen its size back.
    void LetGo();

    /// One thing with the service; some last.
    void UpsetTheService();
    /// Also pays what waits at the store.
    void CalmTheService();

    News news;

private:
    void TapAgainAndAgain();
    void TurnBack();
    void Interrupt();
    void BringTheEndNear();
    void GiveAnOrder();

    Phone& phone;
    bool isServiceDead = false;
};

} // namespace MonkeyPlay
