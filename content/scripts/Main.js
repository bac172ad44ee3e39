// Runs once when the client has started. It may run others of this folder with load("Name").
// Scripts can use log, load, AllUpdate, ZEventCenter and BehaviourUtil, as the client itself does.

log("scripts started");
