/*
 * Plays sequences of pulses and delays over several frames. Play looks up an id if it has to, then
 * starts a PlaySteps routine in the runner; the fiber started by the constructor steps that runner
 * once a frame. Several sequences can therefore run side by side, all sending their pulses to the
 * same IHapticFeedback.
 */
#include "presentation/haptics/internal/HapticFeedbackSequencePlayer.h"

#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "fibers/FiberHelper.h"

namespace KorvaneModules::HapticFeedback {

using Engine::Log;
using Fibers::Routine;

void HapticFeedbackDebugLogger::LogPlaySequence(const HapticFeedbackSequence& sequence) const
{
    if (isActive)
        Log::Plain("[HapticFeedback] PlayingSequence: {}", sequence.Id);
}

Ref<HapticFeedbackSequence> HapticFeedbackSequencesDatabaseGetter::Get(const std::string& id)
{
    if (!sequences)
        Load();
    // An unknown id gets an empty entry, which is returned like any other. The next question finds
    // that entry and stays silent.
    const auto [entry, isUnknown] = sequences->try_emplace(id);
    if (isUnknown)
        Log::Warning("[HapticFeedbackSequencesDatabase] Entry with id {} not found.", id);
    return entry->second;
}

void HapticFeedbackSequencesDatabaseGetter::Load()
{
    using Database = HapticFeedbackSequencesDatabase;
    // Comes before the search, so that the map exists even if no database is found and Get doesn't
    // load again.
    sequences.emplace();
    for (const Ref<Database>& database : Engine::Resources::LoadAll<Database>(Database::FOLDER)) {
        for (const Ref<HapticFeedbackSequence>& sequence : database->hapticFeedbackSequences) {
            // Empty slots are skipped. A second sequence with a known id is logged and leaves the
            // first in place.
            if (sequence && !sequences->try_emplace(sequence->Id, sequence).second)
                Log::Warning("[HapticFeedbackSequencesDatabase] Found duplicated id entry: {}", sequence->Id);
        }
    }
}

HapticFeedbackSequencePlayer::HapticFeedbackSequencePlayer(
    Ref<IHapticFeedback> hapticFeedback, Ref<IHapticFeedbackDebugLogger> debugLogger)
    : hapticFeedback(std::move(hapticFeedback))
    , debugLogger(std::move(debugLogger))
{
    updateFiber.Start(StepSequences());
}

void HapticFeedbackSequencePlayer::Play(Ref<HapticFeedbackSequence> sequence, float initialDelay)
{
    if (sequence)
        runner.Run(PlaySteps(std::move(sequence), initialDelay));
}

void HapticFeedbackSequencePlayer::Play(const std::string& sequenceId, float initialDelay)
{
    Play(databaseGetter.Get(sequenceId), initialDelay);
}

Routine HapticFeedbackSequencePlayer::StepSequences()
{
    for (;;) {
        runner.Step();
        co_yield Fibers::NextFrame;
    }
}

// Holds its own reference to the sequence, since it outlives the call to Play. Light, a delay of
// 0.1 and Heavy with an initial delay of 0.5 give pulses at about 0.5 and 0.6 seconds.
Routine HapticFeedbackSequencePlayer::PlaySteps(Ref<HapticFeedbackSequence> sequence, float initialDelay)
{
    co_yield FiberHelper::Wait(initialDelay);
    debugLogger->LogPlaySequence(*sequence);
    for (size_t i = 0; i < sequence->Count(); ++i) {
        if (const HapticFeedbackSequenceStep step = sequence->Get(i); step.isDelayEntry)
            co_yield FiberHelper::Wait(step.delay);
        else
            hapticFeedback->StartHapticFeedback(step.hapticFeedbackType);
    }
}

} // namespace KorvaneModules::HapticFeedback
