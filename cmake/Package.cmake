# What a player gets: `cmake --install` lays it out, and ./package makes a .deb and a .tar.gz of it. The program finds
# all its files beside itself, so they lie together in lib/quarlow, and bin holds a link.

set(QUARLOW_BUILD_ID "" CACHE STRING "The number of this build; the count of commits unless given")
set(build_id "${QUARLOW_BUILD_ID}")
if(build_id STREQUAL "")
    execute_process(COMMAND git rev-parse --is-shallow-repository WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
        OUTPUT_VARIABLE lacks_history OUTPUT_STRIP_TRAILING_WHITESPACE ERROR_QUIET)
    if(lacks_history STREQUAL "false")
        execute_process(COMMAND git rev-list --count HEAD WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
            OUTPUT_VARIABLE build_id OUTPUT_STRIP_TRAILING_WHITESPACE ERROR_QUIET)
    endif()
endif()

# The game takes a new version code for an update: it drops the tuning and the list of bundles of the one before.
file(READ data/BuildProperties.json properties)
file(READ config/device.json device)
if(build_id MATCHES "^[1-9][0-9]*$" AND NOT build_id GREATER 2147483647)
    string(REGEX REPLACE "\"buildId\": -1[^\n]*" "\"buildId\": ${build_id}" properties "${properties}")
    string(REGEX REPLACE "\"versionCode\": [0-9]+" "\"versionCode\": ${build_id}" device "${device}")
elseif(NOT QUARLOW_DEVELOPMENT)
    message(FATAL_ERROR "A build for players needs a number of 31 bits, higher than that of the last. Without the whole "
        "history, whose commits are counted, give it one: QUARLOW_BUILD_ID=N ./package FILE")
endif()
file(WRITE ${CMAKE_BINARY_DIR}/package/BuildProperties.json "${properties}")
file(WRITE ${CMAKE_BINARY_DIR}/package/device.json "${device}")
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS data/BuildProperties.json config/device.json)

set(game lib/quarlow)
install(TARGETS quarlow RUNTIME DESTINATION ${game})
if(rooms_are_shared)
    set_target_properties(quarlow PROPERTIES INSTALL_RPATH "$ORIGIN")
    install(TARGETS quarlow_rooms LIBRARY DESTINATION ${game})
endif()
file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/package/bin)
file(CREATE_LINK ../${game}/quarlow ${CMAKE_BINARY_DIR}/package/bin/quarlow SYMBOLIC)
install(DIRECTORY ${CMAKE_BINARY_DIR}/package/bin DESTINATION .)

# Without what only tools and samples read.
install(DIRECTORY data DESTINATION ${game}
    REGEX "/data/(LevelRecipes|GeneratorSetups|VariancePresets|Samples|Translations)$" EXCLUDE
    REGEX "/data/((Grid|Circle)Pattern[^/]*|BuildProperties)\\.json$" EXCLUDE)
install(FILES ${CMAKE_BINARY_DIR}/package/BuildProperties.json DESTINATION ${game}/data)
install(FILES ${baked_levels} DESTINATION ${game}/streaming/Levels)
install(DIRECTORY ${CMAKE_BINARY_DIR}/streaming/Texts DESTINATION ${game}/streaming)
install(DIRECTORY ${CMAKE_RUNTIME_OUTPUT_DIRECTORY}/Assets DESTINATION ${game})
install(FILES ${CMAKE_BINARY_DIR}/package/device.json DESTINATION ${game}/config)
install(FILES "${settings_file}" DESTINATION ${game}/config RENAME settings.json)
foreach(font IN LISTS fonts)
    file(REAL_PATH ${font} file)
    get_filename_component(name ${font} NAME)
    install(FILES ${file} DESTINATION ${game}/fonts RENAME ${name})
endforeach()
foreach(package fonts-quicksand fonts-dejavu-core fonts-motoya-l-maruberi nlohmann-json3-dev)
    install(FILES /usr/share/doc/${package}/copyright DESTINATION ${game}/licences RENAME ${package})
endforeach()
install(FILES /usr/share/common-licenses/Apache-2.0 DESTINATION ${game}/licences) # One of them refers to it.
install(FILES config/desktop/copyright DESTINATION share/doc/quarlow)
install(FILES config/desktop/quarlow.desktop DESTINATION share/applications)
install(FILES config/desktop/quarlow.svg DESTINATION share/icons/hicolor/scalable/apps)
