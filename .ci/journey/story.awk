# awk -f story.awk SCRIPT LOG: whether the service's log tells what the script says in its lines "#> WORD...".
#
# Each of those has to be heard: a line of the log with all of its words, quotes aside. Analytics events come in their
# order, and so do requests, which begin with their path; but the two travel side by side. Between them anything may be
# heard but news, which no script keeps quiet about.

BEGIN {
    news = " ((level|purchase)[A-Z][A-Za-z]*|[A-Za-z]+Failed|tutorialEnded|clientError|requiredParamMissing|report) "
}

function hasAll(line, sentence,    words, i) {
    for (i = split(sentence, words, " "); i > 0; --i) {
        if (!index(line " ", " " words[i] " "))
            return 0
    }
    return 1
}

function complain(why) {
    print why > "/dev/stderr"
    hasFailed = 1
}

FILENAME == ARGV[1] {
    if (sub(/^#> /, "")) {
        kind = $1 ~ /^\// ? "request" : "event"
        story[kind, sentences[kind]++] = $0
    }
    next
}

{
    gsub(/"/, "")
    kind = $4 ~ /\/collect\// ? "event" : "request"
    due = story[kind, told[kind] + 0]
    if (due != "" && hasAll($0, due)) {
        ++told[kind]
    } else if ($0 ~ news) {
        complain("Not in the story: " $0)
        exit
    }
}

END {
    for (kind in sentences) {
        if (told[kind] < sentences[kind])
            complain("Still to be heard: " story[kind, told[kind] + 0])
    }
    exit hasFailed
}
