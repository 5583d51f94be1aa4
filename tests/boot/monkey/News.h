#pragma once

#include <string>
#include <vector>

namespace MonkeyPlay {

class Phone;

/// What may reach the game from outside at any moment of play.
class News {
public:
    explicit News(Phone& phone);

    /// One of the below.
    void Arrive();
    /// The player has come further on another device. Only for who is logged in.
    void PlayOnAnotherDevice();
    void PublishMoreLevels();
    void PublishTuning();
    /// A free offer that can be taken once stands before the usual ones.
    void PublishGift();

private:
    Phone& phone;
    /// Of the document in the cloud. This device counts on from it in small steps.
    int cloudVersion = 0;
    int addedLevels = 0;
};

} // namespace MonkeyPlay
