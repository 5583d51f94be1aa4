#pragma once

#include "tests/boot/monkey/Mischief.h"
#include "tests/boot/monkey/Phone.h"

#include <functional>

namespace MonkeyPlay {

/// Is by turns up to mischief and a sensible player with an errand, who has to find the game in order. The errands take
/// it where chance alone would never get; most end just where the next mischief does most harm.
class Monkey {
public:
    explicit Monkey(uint32_t seed);

    /// Some mischief, perhaps a restart, and an errand.
    void PlayRound();
    /// With a healthy service, store and collector have to agree with the game before long.
    void SettleUp();

    Phone phone;

private:
    using Errand = void (Monkey::*)();

    // Errands.
    void WinLevels();
    void LoseALevel();
    void RetryALostLevel();
    void BuyBoosters();
    void BuyLives();
    void BuyInTheShop();
    void ClaimAReward();
    void ReplayALevel();
    void LookAtTheEvent();
    void StartWithAClockThatIsBehind();

    void BuyWhatIsOffered();
    void TapOnImpatiently();
    void CheckCounter();
    void PlayALittle();
    void Win();

    void GoToALevel();
    void GoToALevelThatObeys();
    /// False for a player who hasn't come that far.
    bool GoToTheMainScreen();
    void FindTheWay(const std::function<bool()>& isThere, const std::vector<std::string>& buttons);
    /// False when the level has ended meanwhile.
    bool TryToSteer();
    /// Taps the first button until the second is there, and lets that settle. False when it doesn't come.
    bool Open(const std::string& button, const std::string& awaited);
    void AnswerTheSheet();

    Mischief mischief;
    std::vector<Errand> errandsLeft;
};

} // namespace MonkeyPlay
